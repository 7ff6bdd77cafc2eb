import type { Profile } from '../model/profile.ts';

/** How far a customer is on the way to the next level, from 0 to 1, and how many points are missing. */
export function levelProgress({ level, nextLevel, points, isMaxLevel }: Profile) {
  if (isMaxLevel) return { rate: 1, missing: points - level.requiredPoint };
  const goal = nextLevel.requiredPoint;
  const rate = (points - level.requiredPoint) / (goal - level.requiredPoint) || 0;
  return { rate: goal === 0 ? 0 : Math.min(1, Math.max(0, rate)), missing: goal - points };
}
