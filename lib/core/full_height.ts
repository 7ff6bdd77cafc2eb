/** Tells the style sheets how high the screen is without the keyboard, for pages that don't move out of its way. */
export function watchFullHeight() {
  const measure = () => {
    const typing = document.activeElement?.matches('input, textarea');
    if (!typing) document.documentElement.style.setProperty('--full-height', `${innerHeight}px`);
  };
  measure();
  addEventListener('resize', measure);
  return () => removeEventListener('resize', measure);
}
