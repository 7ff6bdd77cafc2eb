/** A server's rich text to read in: nothing of it loads or runs. Browsers never let go of a document with a film in it. */
export function parsed(html: string) {
  const template = document.createElement('template');
  template.innerHTML = html;
  return template;
}
