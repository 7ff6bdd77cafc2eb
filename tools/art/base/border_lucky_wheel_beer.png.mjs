import { picture, rim, stages } from '../games.mjs';

/** Lies on the edge of a wheel as wide as itself. */
export default picture(375, 375, () => rim(375, 160, 24, stages.beer));
