import { useNotifier } from '#core/base/consumer.tsx';
import { useProvider } from '#core/base/use_provider.ts';
import { DialGame, Winners } from '../view/dial_game.tsx';
import { DialProvider } from './dial_provider.ts';

/** Draws a lucky phone number; those that have won stand below, the newest first. */
export function DialPage() {
  const provider = useProvider((view) => new DialProvider(view));
  const isRolling = useNotifier(provider.numbers).since !== undefined;
  return (
    <DialGame provider={provider} numbers={provider.numbers} onStart={provider.onStart} isDrawing={isRolling}>
      <Winners of={provider.winners} onRetry={provider.getHistory} />
    </DialGame>
  );
}
