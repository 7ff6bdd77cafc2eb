import { type Order, StatusTimeline } from '../../base/model/order.ts';
import { RewardTrans } from '../reward_trans.ts';

/** The order's steps with the last one that has happened, -1 before the first. A cancelled order ends in a step of its own. */
export function getIndexStatusOrder({ statusTimeline, cancelledAt }: Order) {
  const open = statusTimeline.findIndex(({ date }) => !date);
  const isDone = open < 0 || statusTimeline.at(-1)?.date !== undefined;
  const current = isDone ? statusTimeline.length - 1 : open - 1;
  if (!cancelledAt) return { steps: statusTimeline, current };
  const cancelled = Object.assign(new StatusTimeline(), { title: RewardTrans.$cancelled, date: cancelledAt });
  return { steps: statusTimeline.toSpliced(current + 1, 0, cancelled), current: current + 1 };
}
