import { hub, picture, stages } from '../games.mjs';

export default picture(100, 100, () => hub(100, stages.beer));
