import type { CopilotScope } from '../../../api/chats/assistant';
import { joined, sentenceCode } from '../../../desk-kit/words';

function areaOf({ level, cities, countries, wards }: CopilotScope): string {
  if (level === 'PLATFORM') return 'All cities';
  const places = cities.length > 0 ? cities : countries;
  return joined(places.join(', '), wards.length > 0 && `wards: ${wards.join(', ')}`);
}

/** What the assistant may see for a worker, line by line. */
export function scopeSummary(scope: CopilotScope): string {
  const { name, title, modules, read_only: readOnly } = scope;
  const lines = [
    joined(name, title && sentenceCode(title)),
    `Scope: ${areaOf(scope)}`,
    `Access: ${joined(...modules.map(({ label }) => label)) || 'No Operations areas yet'}`,
  ];
  if (readOnly) {
    lines.push('Read-only: Vemora AI explains and recommends; actions are confirmed on each desk.');
  }
  return lines.join('\n');
}
