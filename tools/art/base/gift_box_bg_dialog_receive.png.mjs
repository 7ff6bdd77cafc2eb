import { prizeCard, stages } from '../games.mjs';

export default prizeCard(stages.violet);
