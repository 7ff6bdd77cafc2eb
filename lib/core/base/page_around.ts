import { createContext } from 'react';

/**
 * The page around a part of it, which may be a page of its own. A screen has one main part, and one name: a page that
 * is "nameless" leaves it to the page in it.
 */
export const PageAround = createContext<'named' | 'nameless' | undefined>(undefined);
