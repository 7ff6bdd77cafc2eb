import './platform/older_phones.ts';
import { secureStore } from './platform/secure_store.ts';
import { start } from './start.tsx';

// Somebody has signed in or out in another tab: whatever this one shows is no longer theirs.
secureStore.watch('TOKEN', () => location.reload());
void start(document.getElementById('app')!);
