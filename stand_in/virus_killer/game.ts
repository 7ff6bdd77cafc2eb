/** The game itself, which runs in the browser: touch the viruses, or stroke through them, before they fill the dish. */

/** Places in pixels, speeds in pixels a second, ages in seconds. */
interface Thing {
  x: number;
  y: number;
  vx: number;
  vy: number;
  age: number;
}

interface Virus extends Thing {
  kind: number;
}

interface Spark extends Thing {
  color: string;
  /** Without one it is a drop. */
  text?: string;
}

const kinds = [
  ['#8be36b', '#2f7d3c'],
  ['#4fd6c8', '#17706f'],
  ['#ff8cb4', '#a3305f'],
  ['#ffcf5c', '#a8651a'],
] as const;

/** So many viruses end the game. */
const full = 24;
const radius = 30;
/** The score stands over it. */
const ceiling = 64 + radius;
/** A virus that is left alone for so many seconds becomes two. */
const ripe = 5;
/** A pill cleans this far around it. */
const blast = 150;

const part = <T extends HTMLElement>(id: string) => document.getElementById(id) as T;
const canvas = part<HTMLCanvasElement>('dish');
const pen = canvas.getContext('2d')!;
const random = (from: number, to: number) => from + Math.random() * (to - from);

const portraits = kinds.map(portray);
const record = {
  key: 'virus_killer_best',
  read: () => Number(localStorage.getItem(record.key)) || 0,
  keep: (score: number) => localStorage.setItem(record.key, `${Math.max(score, record.read())}`),
};

let viruses: Virus[] = [];
let sparks: Spark[] = [];
let pill: Thing | undefined;
let [score, combo, time, lastHit, nextVirus, nextPill, lastFrame] = [0, 0, 0, 0, 0, 0, 0];
let state: 'ready' | 'playing' | 'paused' | 'over' = 'ready';
let finger: { x: number; y: number } | undefined;

/** Drawn once for each colour, and then only turned and moved. */
function portray([light, dark]: readonly [string, string]) {
  const portrait = document.createElement('canvas');
  portrait.width = portrait.height = radius * 8;
  const brush = portrait.getContext('2d')!;
  const disc = (x: number, y: number, size: number, fill: string | CanvasGradient) => {
    brush.fillStyle = fill;
    brush.beginPath();
    brush.arc(x, y, size, 0, 7);
    brush.fill();
  };
  const stroke = (color: string, width: number, draw: () => void) => {
    brush.strokeStyle = color;
    brush.lineWidth = width;
    brush.beginPath();
    draw();
    brush.stroke();
  };
  const line = (x1: number, y1: number, x2: number, y2: number) => () => {
    brush.moveTo(x1, y1);
    brush.lineTo(x2, y2);
  };
  brush.scale(4, 4);
  brush.translate(radius, radius);
  brush.lineCap = 'round';
  for (let spike = 0; spike < 10; spike++) {
    stroke(dark, 3.5, line(0, 0, 0, -24));
    disc(0, -25, 4, light);
    brush.rotate(Math.PI / 5);
  }
  const body = brush.createRadialGradient(-6, -8, 1, 0, 0, 21);
  body.addColorStop(0, '#fff');
  body.addColorStop(0.3, light);
  body.addColorStop(1, dark);
  disc(0, 0, 19, body);
  for (const side of [-1, 1]) {
    disc(side * 7, -2, 5.4, '#fff');
    disc(side * 6, -1, 2.6, '#1a1145');
    stroke('#1a1145', 2.4, line(side * 13, -10, side * 4, -6.5));
  }
  stroke('#1a1145', 2.4, () => brush.arc(0, 12, 5, Math.PI * 1.15, Math.PI * 1.85));
  return portrait;
}

function begin() {
  [viruses, sparks, pill] = [[], [], undefined];
  [score, combo, time, lastHit, nextVirus, nextPill] = [0, 0, 0, 0, 0, 10];
  for (let i = 0; i < 5; i++) add();
  show('playing');
}

function show(next: typeof state) {
  state = next;
  document.body.dataset.state = state;
  if (state === 'over') record.keep(score);
  part('best').textContent = `${record.read()}`;
  part('result').textContent = `${score}`;
  lastFrame = performance.now();
  if (state === 'playing') requestAnimationFrame(frame);
}

/** A new one comes in from the rim, unless another one has brought it forth. */
function add(parent?: Virus) {
  const angle = random(0, 2 * Math.PI);
  const speed = random(24, 50) + Math.min(70, time * 0.8);
  const [width, height] = [canvas.clientWidth, canvas.clientHeight];
  const x = parent?.x ?? random(radius, width - radius);
  const y = parent?.y ?? (Math.random() < 0.5 ? ceiling : height - radius);
  const kind = parent?.kind ?? Math.floor(random(0, kinds.length));
  viruses.push({ x, y, vx: Math.cos(angle) * speed, vy: Math.sin(angle) * speed, age: random(0, 1.5), kind });
}

function spark(x: number, y: number, color: string, text?: string) {
  const [vx, vy] = text ? [0, -50] : [random(-170, 170), random(-170, 170)];
  sparks.push({ x, y, vx, vy, age: 0, color, text });
}

function kill(virus: Virus) {
  viruses.splice(viruses.indexOf(virus), 1);
  combo = time - lastHit < 0.7 ? combo + 1 : 1;
  lastHit = time;
  score += combo;
  const [color] = kinds[virus.kind]!;
  for (let i = 0; i < 8; i++) spark(virus.x, virus.y, color);
  spark(virus.x, virus.y - radius, '#fff', `+${combo}`);
}

/** Whatever lies on the way from the finger's last place to the new one is hit. */
function hit(x: number, y: number) {
  const from = finger ?? { x, y };
  finger = { x, y };
  const [dx, dy] = [x - from.x, y - from.y];
  const isHit = (thing: Thing) => {
    const along = ((thing.x - from.x) * dx + (thing.y - from.y) * dy) / (dx * dx + dy * dy || 1);
    const place = Math.min(1, Math.max(0, along));
    return Math.hypot(from.x + dx * place - thing.x, from.y + dy * place - thing.y) < radius * 1.15;
  };
  if (pill && isHit(pill)) {
    const { x, y } = pill;
    pill = undefined;
    for (let i = 0; i < 30; i++) spark(x, y, '#fff');
    for (const virus of viruses.filter((one) => Math.hypot(one.x - x, one.y - y) < blast)) kill(virus);
  }
  for (const virus of viruses.filter(isHit)) kill(virus);
}

function move(seconds: number) {
  const [width, height] = [canvas.clientWidth, canvas.clientHeight];
  time += seconds;
  for (const thing of [...viruses, ...sparks, ...(pill ? [pill] : [])]) {
    thing.age += seconds;
    thing.x += thing.vx * seconds;
    thing.y += thing.vy * seconds;
  }
  for (const virus of viruses) {
    if ((virus.x < radius && virus.vx < 0) || (virus.x > width - radius && virus.vx > 0)) virus.vx *= -1;
    if ((virus.y < ceiling && virus.vy < 0) || (virus.y > height - radius && virus.vy > 0)) virus.vy *= -1;
  }
  for (const virus of viruses.filter(({ age }) => age > ripe)) {
    virus.age = 0;
    add(virus);
  }
  sparks = sparks.filter(({ age }) => age < 0.7);
  if (pill && pill.y > height + radius) pill = undefined;
  if (time > nextVirus) {
    add();
    nextVirus = time + Math.max(0.35, 1.3 - time / 70);
  }
  if (time > nextPill) {
    pill = { x: random(radius * 2, width - radius * 2), y: -radius, vx: 0, vy: 90, age: 0 };
    nextPill = time + 14;
  }
}

function draw() {
  const scale = Math.min(devicePixelRatio, 3);
  const [width, height] = [canvas.clientWidth, canvas.clientHeight];
  if (canvas.width !== Math.round(width * scale)) canvas.width = Math.round(width * scale);
  if (canvas.height !== Math.round(height * scale)) canvas.height = Math.round(height * scale);
  const at = (x: number, y: number, turn = 0, size = 1) => {
    pen.setTransform(scale, 0, 0, scale, x * scale, y * scale);
    pen.rotate(turn);
    pen.scale(size, size);
  };
  pen.resetTransform();
  pen.clearRect(0, 0, canvas.width, canvas.height);
  for (const { x, y, age, kind } of viruses) {
    // Before it parts it swells and trembles.
    const strain = Math.max(0, age - ripe + 1.5);
    const size = Math.min(1, 0.4 + age * 2) * (1 + strain * 0.12 + Math.sin(age * 30) * strain * 0.03);
    at(x, y, Math.sin(age * 2 + kind) * 0.3, size);
    pen.drawImage(portraits[kind]!, -radius, -radius, radius * 2, radius * 2);
  }
  if (pill) drawPill(pill, at);
  pen.font = '800 20px system-ui, sans-serif';
  pen.textAlign = 'center';
  for (const { x, y, age, color, text } of sparks) {
    at(x, y, 0, text ? 1 : 1 - age);
    pen.globalAlpha = 1 - age / 0.7;
    pen.fillStyle = color;
    if (text) pen.fillText(text, 0, 0);
    else pen.fillRect(-4, -4, 8, 8);
  }
  pen.globalAlpha = 1;
}

function drawPill({ x, y, age }: Thing, at: (x: number, y: number, turn: number) => void) {
  for (const [color, side] of [
    ['#ff5a4f', -1],
    ['#fff', 1],
  ] as const) {
    at(x, y, age * 1.5);
    pen.fillStyle = color;
    pen.beginPath();
    pen.arc(side * 12, 0, 12, (-side * Math.PI) / 2, (side * Math.PI) / 2);
    pen.lineTo(0, side * 12);
    pen.lineTo(0, -side * 12);
    pen.fill();
  }
}

function frame(now: number) {
  if (state !== 'playing') return;
  move(Math.min(0.05, Math.max(0, now - lastFrame) / 1000));
  lastFrame = now;
  draw();
  part('score').textContent = `${score}`;
  part('fill').style.transform = `scaleX(${Math.min(1, viruses.length / full)})`;
  if (viruses.length >= full) show('over');
  else requestAnimationFrame(frame);
}

canvas.addEventListener('pointerdown', ({ clientX, clientY }) => {
  finger = undefined;
  if (state === 'playing') hit(clientX, clientY);
});
canvas.addEventListener('pointermove', ({ clientX, clientY, buttons }) => {
  if (state === 'playing' && buttons) hit(clientX, clientY);
});
for (const button of document.querySelectorAll('button'))
  button.addEventListener('click', () => (state === 'paused' ? show('playing') : begin()));

const pause = () => state === 'playing' && show('paused');
document.addEventListener('visibilitychange', () => document.hidden && pause());
addEventListener('blur', pause);

show('ready');

export {};
