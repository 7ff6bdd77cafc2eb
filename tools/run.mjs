// npm start -- NAME, npm run build -- NAME, npm run phones -- NAME: runs the command in the first argument for the brand
// in editions/NAME. Without a name it is the demo's.
import { spawn } from 'node:child_process';
import { basename } from 'node:path';

const [command, ...rest] = process.argv.slice(2);
const [program, ...args] = command.split(' ');
const env = { ...process.env };
// The Tab key writes a folder's name with a slash behind it.
if (rest[0] && !rest[0].startsWith('-')) env.EDITION = basename(rest.shift());
// By its name, so that it runs on the project's own Node.
const child = spawn(program, [...args, ...rest], { env, stdio: 'inherit', shell: process.platform === 'win32' });
child.on('close', (code) => process.exit(code ?? 1));
