/*
 * Reads and changes three lists of the shared book: evidence, statement lines and discrepancies.
 * Evidence goes to a transfer if one is named, and to the country's list otherwise. Matching a
 * line ties it to a transfer and opens a discrepancy if the amounts differ, through the same
 * helper that serves those reported by hand. The three listings have content for 'uganda' and are
 * empty for another country in which the person has a part.
 */
import type { Hono } from 'hono';
import type { NewTreasuryDiscrepancy } from '../../../../operations-app/api/treasury/treasuryRecords';
import { timeAgo } from '../../ago';
import { type Asking, bodyOf } from '../../area';
import { refuse } from '../../refusal';
import { evidenceOf, type Treasury } from '../../world/treasury';
import { countryAsked } from './treasuryAccess';

/** What transfers are checked against: files, statements, and where these differ. */
export function treasuryRecords(app: Hono<Asking>, book: Treasury) {
  // The number is taken before the entry is added: with two in the list, the new one is
  // discrepancy-3. It goes to the front, and the route that reports a discrepancy relies on this.
  const disagree = (kind: string, detail: string, sweep_id?: string) =>
    book.discrepancies.unshift({
      discrepancy_id: `discrepancy-${book.discrepancies.length + 1}`,
      kind,
      status: 'OPEN',
      sweep_id,
      opened_at: timeAgo(0),
      detail,
    });
  // Gives the stored line itself, so that matching and ignoring change the book through it.
  const lineOf = (id: string) =>
    book.lines.find(({ line_id }) => line_id === id) ?? refuse(404, 'This line does not exist.');

  app.get('/operations/treasury/evidence', (c) =>
    c.json({ evidence: countryAsked(c).id === 'uganda' ? book.countryEvidence : [] }),
  );

  app.post('/operations/treasury/evidence', async (c) => {
    const sent =
      await bodyOf<Record<'transferId' | 'countryId' | 'kind' | 'description', string>>(c);
    // If a transfer is named, its own country is the one that is checked, whatever country the
    // body gives.
    const transfer = sent.transferId ? book.transferOf(sent.transferId) : undefined;
    // Called for its refusal alone, ahead of the write. The empty text matters: undefined would
    // make countryAsked fall back to the country in the query.
    countryAsked(c, transfer?.countryId ?? sent.countryId ?? '');
    const evidence = evidenceOf(sent.kind ?? 'OTHER', sent.description ?? '', timeAgo(0));
    (transfer?.evidence ?? book.countryEvidence).push(evidence);
    return c.json(evidence);
  });

  app.post('/operations/treasury/evidence/:id/open', (c) =>
    c.json({ url: `/sandbox/parcels/${c.req.param('id')}.svg` }),
  );

  app.get('/operations/treasury/statements/lines', (c) => {
    const { id } = countryAsked(c);
    // Several statuses come separated by commas. Without the parameter this is undefined, and all
    // lines pass.
    const wanted = c.req.query('status')?.split(',');
    const lines = id === 'uganda' ? book.lines : [];
    return c.json({
      lines: lines.filter(({ match_status }) => !wanted || wanted.includes(match_status)),
    });
  });

  app.post('/operations/treasury/statements/lines/:id/match', async (c) => {
    const line = lineOf(c.req.param('id'));
    const { transferId = '' } = await bodyOf<{ transferId: string }>(c);
    const transfer = book.transferOf(transferId);
    // The line counts as matched even if the amounts differ; the difference is recorded next to it
    // and doesn't undo the match.
    Object.assign(line, { match_status: 'MATCHED', matched_sweep_id: transfer.id });
    // The line's amount is turned into a number first, so '1500.00' equals a transfer of 1500.
    if (Number(line.amount) !== transfer.amount) {
      disagree(
        'AMOUNT',
        `The statement has ${line.amount}, the transfer ${transfer.amount}.`,
        transfer.id,
      );
    }
    return c.json(line);
  });

  app.post('/operations/treasury/statements/lines/:id/ignore', (c) =>
    c.json(Object.assign(lineOf(c.req.param('id')), { match_status: 'IGNORED' })),
  );

  app.get('/operations/treasury/discrepancies', (c) =>
    c.json({ discrepancies: countryAsked(c).id === 'uganda' ? book.discrepancies : [] }),
  );

  app.post('/operations/treasury/discrepancies', async (c) => {
    const { kind = 'OTHER', detail = '', transferId } = await bodyOf<NewTreasuryDiscrepancy>(c);
    disagree(kind, detail, transferId && book.transferOf(transferId).id);
    // The entry that was just added, as disagree puts it at the front.
    return c.json(book.discrepancies[0]);
  });

  app.post('/operations/treasury/discrepancies/:id/resolve', async (c) => {
    const { resolution } = await bodyOf<{ resolution: string }>(c);
    const found = book.discrepancies.find(
      ({ discrepancy_id }) => discrepancy_id === c.req.param('id'),
    );
    // An id that isn't found gives undefined here, so it gets the same answer as one that was
    // resolved.
    if (found?.status !== 'OPEN') return refuse(409, 'This was resolved already.');
    return c.json(Object.assign(found, { status: 'RESOLVED', resolution }));
  });
}
