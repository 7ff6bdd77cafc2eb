interface DragHandlers {
  /** A sheet goes down; a page goes to the right, by a finger from the screen's edge. */
  direction: 'down' | 'right';
  /** False leaves the touch to the content. */
  onStart(): boolean;
  onMove(distance: number): void;
  /** Speed is in pixels a millisecond. */
  onEnd(distance: number, speed: number): unknown;
}

const edge = 20;

/** Whether the content under the finger must scroll back first. */
function isScrolled(target: EventTarget | null, panel: HTMLElement) {
  for (let element = target; element instanceof Element; element = element.parentElement) {
    if (element.scrollTop > 0) return true;
    if (element === panel) return false;
  }
  return false;
}

/**
 * Tells of a finger that pulls the panel away. Scrolling and swipes across come first; so does content that moves itself,
 * but not at the screen's edge.
 */
export function watchDrag(panel: HTMLElement, { direction, onStart, onMove, onEnd }: DragHandlers) {
  const watch = new AbortController();
  const { signal } = watch;
  const sideways = direction === 'right';
  let touch: 'none' | 'waiting' | 'dragging' = 'none';
  let from = { x: 0, y: 0 };
  let last = { distance: 0, time: 0 };
  let speed = 0;

  const start = ({ touches, target }: TouchEvent) => {
    from = { x: touches[0]!.clientX, y: touches[0]!.clientY };
    const mayPull = sideways ? from.x <= edge : !isScrolled(target, panel);
    touch = touches.length === 1 && mayPull ? 'waiting' : 'none';
  };

  const move = (event: TouchEvent) => {
    if (touch === 'none') return;
    const { clientX, clientY } = event.touches[0]!;
    const [right, down] = [clientX - from.x, clientY - from.y];
    const [distance, across] = sideways ? [right, down] : [down, right];
    if (touch === 'waiting') {
      const isPull = distance > Math.abs(across) && event.cancelable && !event.defaultPrevented;
      touch = isPull && onStart() ? 'dragging' : 'none';
      last = { distance: 0, time: event.timeStamp };
    }
    if (touch === 'none') return;
    event.preventDefault();
    event.stopPropagation();
    speed = (distance - last.distance) / Math.max(1, event.timeStamp - last.time);
    last = { distance, time: event.timeStamp };
    onMove(Math.max(0, distance));
  };

  const end = (event: TouchEvent) => {
    if (touch === 'dragging') onEnd(last.distance, event.timeStamp - last.time < 60 ? speed : 0);
    touch = 'none';
  };

  panel.addEventListener('touchstart', start, { signal, passive: true });
  panel.addEventListener('touchmove', move, { signal, passive: false, capture: sideways });
  panel.addEventListener('touchend', end, { signal });
  panel.addEventListener('touchcancel', end, { signal });
  return () => watch.abort();
}
