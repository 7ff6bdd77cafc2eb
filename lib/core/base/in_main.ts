import { createContext } from 'react';

/** A screen has one main part and one title, though a tab of it may be a page of its own. */
export const InMain = createContext(false);
