import { prizeCard, stages } from '../games.mjs';

export default prizeCard(stages.red, { box: '#6a4fe0' });
