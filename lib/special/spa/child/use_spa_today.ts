import { useSyncExternalStore } from 'react';
import { onSpaMidnight, spaToday } from '../spa_clock.ts';

/** The day at the spa; what shows it draws anew when the next one begins. */
export const useSpaToday = () => new Date(useSyncExternalStore(onSpaMidnight, () => +spaToday()));
