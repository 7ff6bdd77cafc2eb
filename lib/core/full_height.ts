/** Tells the style sheets how high the screen is without a keyboard, for pages that don't move out of its way. */
export function watchFullHeight() {
  const tallest = { width: 0, height: 0 };
  const measure = () => {
    tallest.height = tallest.width === innerWidth ? Math.max(tallest.height, innerHeight) : innerHeight;
    tallest.width = innerWidth;
    document.documentElement.style.setProperty('--full-height', `${tallest.height}px`);
  };
  measure();
  addEventListener('resize', measure);
  return () => removeEventListener('resize', measure);
}
