import { hub, picture, stages } from '../games.mjs';

export default picture(55, 55, () => hub(55, stages.red));
