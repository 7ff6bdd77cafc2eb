import { at, footing, gift, picture, stages } from '../games.mjs';

export default picture(107, 107, () => footing(53.5, 92, 34, stages.violet.ink) + at(11, 5, gift(), 0.85));
