/*
 * Serves three tools for the records of several desks: deciding many at once, summing one up, and
 * linking duplicate support cases. What has been decided or linked is held in memory by the area.
 * The summary picks one of two fixed texts by kind and changes nothing.
 */
import type { CaseDuplicates } from '../../../operations-app/api/support/support';
import { HOUR, timeAgo } from '../ago';
import { type Area, bodyOf } from '../area';
import { bulkResult } from '../bulkResult';
import { refuse } from '../refusal';

const LEAST_REASON = 5;

/**
 * A function, so each setup gets its own object to change, with times counted from that moment.
 */
const duplicates = (): Record<string, CaseDuplicates> => ({
  'case-2001': {
    rule: 'Cases of the same customer about the same order within seven days.',
    links: [
      {
        case_id: 'case-1987',
        reason: 'Same payment, written twice',
        created_at: timeAgo(26 * HOUR),
      },
    ],
    suggestions: [
      {
        case_id: 'case-2004',
        status: 'QUEUED',
        created_at: timeAgo(3 * HOUR),
        reason: 'Same customer and order',
      },
    ],
  },
});

const NO_DUPLICATES: CaseDuplicates = { rule: '', links: [], suggestions: [] };

/** What several desks do with their records: decide many at once, sum up, link. */
export const recordTools: Area = (app) => {
  const decided = new Set<string>();
  const known = duplicates();

  app.post('/operations/bulk/:queue', async (c) => {
    const sent = await bodyOf<{ ids: string[]; input: Record<string, unknown>; confirm: boolean }>(
      c,
    );
    const { ids = [], input = {}, confirm } = sent;
    if (!ids.length || ids.length > 50) refuse(400, 'Choose 1 to 50 records.');
    // One of the three fields is enough, with at least five characters after trimming.
    const hasReason = ['reason', 'note', 'ask'].some(
      (field) => String(input[field] ?? '').trim().length >= LEAST_REASON,
    );
    if (!hasReason || !confirm) refuse(400, 'Say why.');
    const results = ids.map((id) => {
      // The queue is part of the key, so the same id can be decided once in each queue. An id sent
      // twice in one request succeeds the first time and fails the second, without stopping the
      // rest.
      const record = `${c.req.param('queue')}/${id}`;
      if (decided.has(record)) return { id, ok: false, error: 'This was decided already.' };
      decided.add(record);
      return { id, ok: true };
    });
    return c.json(bulkResult(results));
  });

  app.post('/operations/assistant/summarize', async (c) => {
    const { kind, id } = await bodyOf<{ kind: string; id: string }>(c);
    return c.json({
      ok: true,
      ai_summary: {
        text:
          kind === 'order'
            ? 'The merchant accepted the order late. A delivery partner is on the way.'
            : 'The customer paid twice for one order and asks for the second payment back.',
        written_by: 'Vemora AI',
        note: 'Check the record before you act on it.',
        sources: [`${kind === 'order' ? 'Order' : 'Support case'} ${id}`, 'Payments'],
      },
    });
  });

  app.get('/operations/support/cases/:caseId/duplicates', (c) =>
    c.json(known[c.req.param('caseId')] ?? NO_DUPLICATES),
  );

  app.post('/operations/support/cases/:caseId/links', async (c) => {
    const { otherCaseId, reason = '' } = await bodyOf<{ otherCaseId: string; reason: string }>(c);
    const found = known[c.req.param('caseId')];
    // Only a suggested case can be linked. Linking moves it from suggestions to links, so a second
    // try is refused with 404.
    if (!found?.suggestions.some(({ case_id }) => case_id === otherCaseId) || !otherCaseId) {
      return refuse(404, 'This case cannot be linked.');
    }
    if (reason.trim().length < LEAST_REASON) refuse(400, 'Say why they are the same.');
    found.suggestions = found.suggestions.filter(({ case_id }) => case_id !== otherCaseId);
    found.links.push({ case_id: otherCaseId, reason, created_at: timeAgo(0) });
    return c.json(found);
  });
};
