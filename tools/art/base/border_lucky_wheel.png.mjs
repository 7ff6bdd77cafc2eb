import { picture, rim, stages } from '../games.mjs';

/** Around a wheel of 0.74 of this width. */
export default picture(375, 375, () => rim(375, 139, 33, stages.red));
