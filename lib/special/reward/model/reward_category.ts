import { int, many, maybe, model, one, text } from '#core/base/model.ts';

class Links extends model({
  first: text('first'),
  last: text('last'),
  prev: text('prev'),
  next: text('next'),
}) {}

class Meta extends model({
  currentPage: maybe(int('current_page')),
  from: maybe(int('from')),
  lastPage: maybe(int('last_page')),
  path: text('path'),
  to: maybe(int('to')),
  perPage: maybe(int('per_page')),
  total: maybe(int('total')),
}) {}

/** A kind of reward, such as drinks. */
export class RewardCategory extends model({
  id: int('id'),
  title: text('title'),
  summary: text('summary'),
  imageUrl: text('image_url'),
  imageAlt: text('image_alt'),
  createdAt: text('created_at'),
  updatedAt: text('updated_at'),
}) {}

export class RewardCategorys extends model({
  data: many('data', () => RewardCategory),
  links: maybe(one('links', () => Links)),
  meta: maybe(one('meta', () => Meta)),
}) {}
