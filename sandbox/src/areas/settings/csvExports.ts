/*
 * Serves small fixed tables as comma-separated text under a comment line that names currency, time
 * zone, period and time of export. The dataset route checks the name first and then whether the
 * table is for administrators; the audit table has a route of its own that is always so
 * restricted.
 */
import { EXPORT_DATASETS } from '../../../../operations-app/api/vocabulary';
import { administratorsOnly } from '../../administratorsOnly';
import type { Area } from '../../area';
import { refuse } from '../../refusal';

const ROWS: Record<string, string[]> = {
  orders: ['order,state,total', 'VM-1001,NEW,38000', 'VM-1004,PREPARING,72500'],
  refunds: ['refund,order,amount', 'R-301,VM-0987,15000'],
  'settlement-batches': ['batch,merchants,amount', 'S-77,12,4810000'],
  fees: ['order,fee,amount', 'VM-1004,DELIVERY,5000'],
  audit: ['at,worker,action', '2026-03-02T09:14:00Z,ceo,ADMIN_GRANTED'],
};

const FOR_ADMINISTRATORS = ['settlement-batches', 'fees'];

/** Tables to download, with what they cover on top. */
export const csvExports: Area = (app) => {
  // The period appears only in the heading and does not filter the rows. A known dataset without
  // rows yields just the heading.
  const table = (name: string, from = '', to = '') =>
    [
      `# UGX, Africa/Kampala, ${from} to ${to}, exported ${new Date().toISOString()}`,
      ...(ROWS[name] ?? []),
      '',
    ].join('\n');

  app.get('/operations/exports/:dataset', (c) => {
    const dataset = c.req.param('dataset');
    if (!EXPORT_DATASETS.some((known) => known === dataset)) refuse(404, 'There is no such table.');
    if (FOR_ADMINISTRATORS.includes(dataset)) administratorsOnly(c.var.person);
    return c.text(table(dataset, c.req.query('from'), c.req.query('to')));
  });

  app.get('/operations/audit-export', (c) => {
    administratorsOnly(c.var.person);
    return c.text(table('audit', c.req.query('from'), c.req.query('to')));
  });
};
