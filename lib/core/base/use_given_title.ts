import { useState } from 'react';
import { App } from '../app_events.ts';
import { useNotifier } from './consumer.tsx';

/** What its opener calls a page. Once the app speaks another language, the page has to find a name by itself. */
export function useGivenTitle(title: string | undefined) {
  const language = useNotifier(App.languageNotifier);
  const [given] = useState(language);
  return language === given ? title : undefined;
}
