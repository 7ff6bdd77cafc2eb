import { Bus, BusData } from '#core/bus.ts';
import { contextOf } from '#core/context.ts';
import type { Blog } from '../base/model/blogs.ts';
import { BlogContext } from './blog_context.ts';

/** The customer has said that the article interests them. */
export class BlogData extends BusData<{ interested(blog: Blog): void }> {}

/** The brand's articles. */
export const BlogPKG = { bus: new Bus([BlogData]), of: contextOf(BlogContext) };
