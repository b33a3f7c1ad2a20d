/** The parts of a place in one line, each once. */
export function placeText(...parts: unknown[]): string {
  const kept = new Map<string, string>();
  for (const part of parts) {
    const text = typeof part === 'string' ? part.trim() : '';
    const key = text.toLocaleLowerCase();
    if (text && !kept.has(key)) kept.set(key, text);
  }
  return [...kept.values()].join(', ');
}
