import { start } from './start.tsx';

void start(document.getElementById('app')!);
