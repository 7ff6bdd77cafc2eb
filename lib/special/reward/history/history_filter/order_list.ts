import { createContext } from 'react';
import type { HistoryFilterViewProvider } from './history_filter_provider.ts';

/** The list that an order's card stands in. */
export const OrderList = createContext<HistoryFilterViewProvider | undefined>(undefined);
