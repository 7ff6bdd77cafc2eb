import type { ReactNode } from 'react';
import { useNotifier } from './consumer.tsx';
import { CustomersOnlyView } from './customers_only_view.tsx';
import type { RecordProvider } from './record_provider.ts';
import { StateView } from './state_view.tsx';

interface RecordViewProps<T> {
  provider: RecordProvider<T>;
  /** Said where the server has nothing. */
  nothing?: string;
  children: (record: T) => ReactNode;
}

/** Draws what the page is about, or says why it can't. */
export function RecordView<T>({ provider, nothing, children }: RecordViewProps<T>) {
  const record = useNotifier(provider.recordNotifier);
  const missing = useNotifier(provider.missingNotifier);
  if (record !== undefined) return children(record);
  if (missing && provider.isClosed) return <CustomersOnlyView view={provider.view} />;
  if (missing === 'failed') return <StateView state="failed" onTap={provider.load} />;
  return missing && <StateView state="nothing" text={nothing} />;
}
