/*
 * Lists the waiting leads with masked phone numbers, from a list that is built once when the area
 * is set up. A second route finds one lead by the same id and gives out its full number.
 */
import type { PartnerLead } from '../../../../operations-app/api/applications/leads';
import { timeAgo } from '../../ago';
import type { Area } from '../../area';
import { LAUNCH_INTEREST, LEADS } from '../../data/leads';
import { masked } from '../../masked';
import { refuse } from '../../refusal';

/** People who would like to become partners, and who wait for the application. */
export const leads: Area = (app) => {
  // The id comes from the place in LEADS: the first is lead-3101, and an entry put in the middle
  // shifts those after it.
  const known = LEADS.map((lead, place) => ({ id: `lead-${3101 + place}`, ...lead }));

  app.get('/operations/leads', (c) =>
    c.json<PartnerLead[]>(
      known.map(({ id, kind, name, detail, phone, ago }) => ({
        lead_id: id,
        kind,
        name,
        detail,
        phone_masked: masked(phone),
        created_at: timeAgo(ago),
      })),
    ),
  );

  app.post('/operations/leads/:id/reveal-phone', (c) => {
    const lead = known.find(({ id }) => id === c.req.param('id'));
    return lead ? c.json({ phone: lead.phone }) : refuse(404, 'This lead does not exist.');
  });

  app.get('/operations/launch-interest', (c) => c.json(LAUNCH_INTEREST()));
};
