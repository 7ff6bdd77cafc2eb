import { picture, stage, stages } from '../games.mjs';

export default picture(327, 400, () => stage(327, 400, stages.red, { y: 106, rings: 4 }));
