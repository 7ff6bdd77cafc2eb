import { Bus } from '#core/bus.ts';
import { contextOf } from '#core/context.ts';
import { BlogContext } from './blog_context.ts';

/** The brand's articles. */
export const BlogPKG = { bus: new Bus([]), of: contextOf(BlogContext) };
