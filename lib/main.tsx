import './platform/older_phones.ts';
import { start } from './start.tsx';

void start(document.getElementById('app')!);
