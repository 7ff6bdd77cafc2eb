import { at, footing, gift, picture } from '../games.mjs';

export default picture(
  140,
  130,
  () => footing(70, 120, 42, '#161a2c') + at(14, 8, gift({ box: '#7b88b8', ribbon: '#ffdbaf', face: true }), 1.12),
);
