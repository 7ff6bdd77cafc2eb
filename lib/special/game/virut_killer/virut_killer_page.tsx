import { useProvider } from '#core/base/use_provider.ts';
import { WebPageView } from '../../base/view/web_page_view.tsx';
import { gameTitle, VirutKillerProivder } from './virut_killer_provider.ts';

/** A web game of another company. */
export function VirutKillerPage() {
  const provider = useProvider((view) => new VirutKillerProivder(view));
  return <WebPageView provider={provider} title={gameTitle} />;
}
