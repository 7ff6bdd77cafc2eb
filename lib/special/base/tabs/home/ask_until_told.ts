import type { BaseProvider } from '#core/base/provider.ts';
import type { Answer } from '#core/http.ts';
import { pausesToAskAgain, wait } from '#core/within.ts';

/**
 * Asks how something stands that the customer may just have changed, such as by a rating. A question that no server answers
 * is put again, unless a newer one of its name has overtaken it.
 */
export async function askUntilTold<T>(
  provider: BaseProvider,
  name: string,
  call: () => Promise<Answer<T>>,
  take: (body: T) => unknown,
  [pause, ...later] = pausesToAskAgain,
): Promise<void> {
  const answer = await provider.newest(name, call);
  if (!answer || !provider.mounted) return;
  if (answer.body) take(answer.body);
  if (answer.state !== 'unclear' || !pause) return;
  const again = async () => {
    const isNewest = await provider.newest(name, () => wait(pause).then(() => true));
    if (isNewest && provider.mounted) await askUntilTold(provider, name, call, take, later);
  };
  void again();
}
