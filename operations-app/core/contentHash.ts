/** Names a content without saying it: it may be about money and people. */
export function contentHash(text: string): string {
  let [high, low] = [0x811c9dc5, 0x1000193];
  for (let at = 0; at < text.length; at += 1) {
    high = Math.imul(high ^ text.charCodeAt(at), 0x85ebca6b) ^ (low >>> 15);
    low = Math.imul(low ^ text.charCodeAt(at), 0xc2b2ae35) ^ (high >>> 13);
  }
  return [high >>> 0, low >>> 0, text.length].map((part) => part.toString(36)).join('');
}
