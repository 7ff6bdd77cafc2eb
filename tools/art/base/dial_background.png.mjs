import { picture, stage, stages } from '../games.mjs';

/** Without confetti: the winners' names stand on it. */
export default picture(375, 812, () => stage(375, 812, stages.night, { y: 330 }));
