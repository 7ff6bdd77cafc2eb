interface DragHandlers {
  /** False leaves the touch to the content. */
  onStart(): boolean;
  onMove(distance: number): void;
  /** Speed is in pixels a millisecond, downwards. */
  onEnd(distance: number, speed: number): void;
}

/** Whether the content under the finger must scroll back first. */
function isScrolled(target: EventTarget | null, panel: HTMLElement) {
  for (let element = target; element instanceof Element; element = element.parentElement) {
    if (element.scrollTop > 0) return true;
    if (element === panel) return false;
  }
  return false;
}

/** Tells of a finger that pulls the panel down. Scrolling, sideways swipes and content that moves itself come first. */
export function watchDrag(panel: HTMLElement, { onStart, onMove, onEnd }: DragHandlers) {
  const watch = new AbortController();
  const { signal } = watch;
  let touch: 'none' | 'waiting' | 'dragging' = 'none';
  let from = { x: 0, y: 0 };
  let last = { y: 0, time: 0 };
  let speed = 0;

  const start = ({ touches, target }: TouchEvent) => {
    touch = touches.length === 1 && !isScrolled(target, panel) ? 'waiting' : 'none';
    from = { x: touches[0]!.clientX, y: touches[0]!.clientY };
  };

  const move = (event: TouchEvent) => {
    if (touch === 'none') return;
    const { clientX, clientY } = event.touches[0]!;
    const distance = clientY - from.y;
    if (touch === 'waiting') {
      const isPull = distance > Math.abs(clientX - from.x) && event.cancelable && !event.defaultPrevented;
      touch = isPull && onStart() ? 'dragging' : 'none';
      last = { y: from.y, time: event.timeStamp };
    }
    if (touch === 'none') return;
    event.preventDefault();
    speed = (clientY - last.y) / Math.max(1, event.timeStamp - last.time);
    last = { y: clientY, time: event.timeStamp };
    onMove(Math.max(0, distance));
  };

  const end = (event: TouchEvent) => {
    if (touch === 'dragging') onEnd(last.y - from.y, event.timeStamp - last.time < 60 ? speed : 0);
    touch = 'none';
  };

  panel.addEventListener('touchstart', start, { signal, passive: true });
  panel.addEventListener('touchmove', move, { signal, passive: false });
  panel.addEventListener('touchend', end, { signal });
  panel.addEventListener('touchcancel', end, { signal });
  return () => watch.abort();
}
