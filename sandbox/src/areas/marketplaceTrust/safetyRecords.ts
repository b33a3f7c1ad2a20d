/*
 * Serves safety and privacy records, some of them open to change and the rest only for reading.
 * Incidents and suspicious messages stay in their lists and change status, while a resolved answer
 * report is removed. The access logs, retention policies, platform messages and cancellations are
 * given out as they were imported, with the messages filtered and the cancellations also counted.
 */
import type { MerchantCancellations } from '../../../../operations-app/api/marketplaceTrust/safetyRecords';
import { type Area, bodyOf } from '../../area';
import {
  ANSWER_REPORTS,
  CANCELLATIONS,
  CONVERSATION_OPENINGS,
  INCIDENTS,
  PLATFORM_MESSAGES,
  RETENTION,
  SENSITIVE_READS,
  SUSPICIOUS_MESSAGES,
} from '../../data/safetyRecords';
import { writesNeed } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

const AFTER_STEP: Record<string, string> = {
  assign: 'ASSIGNED',
  investigate: 'INVESTIGATING',
  mitigate: 'MITIGATED',
  close: 'CLOSED',
};

/**
 * Counts how often each value occurs, in the order of first appearance: for the values a, b, a it
 * gives a with 2 and b with 1. An empty list gives an empty result.
 */
function countsOf<Key extends string>(key: Key, values: string[]) {
  const found = [...new Set(values)].map((value) => ({
    [key]: value,
    count: values.filter((one) => one === value).length,
  }));
  // TypeScript widens the computed key to any string, so the cast restores the exact field name
  // that the API type asks for.
  return found as ({ count: number } & Record<Key, string>)[];
}

/** Incidents, suspicious messages, who read private data, and orders that merchants cancelled. */
export const safetyRecords: Area = (app) => {
  const incidents = INCIDENTS();
  const answers = ANSWER_REPORTS();
  const messages = SUSPICIOUS_MESSAGES();
  // The POST handlers below have no role check of their own, so a new write route must fall under
  // one of these paths or be added.
  writesNeed(app, 'RISK', [
    '/operations/incidents',
    '/operations/assistant-feedback',
    '/operations/suspicious-communications',
  ]);

  app.get('/operations/incidents', (c) => c.json({ incidents }));
  app.post('/operations/incidents/:id/:step', async (c) => {
    const incident =
      incidents.find(({ incident_id }) => incident_id === c.req.param('id')) ??
      refuse(404, 'This incident does not exist.');
    const { resolution } = await bodyOf<{ resolution: string }>(c);
    const status = AFTER_STEP[c.req.param('step')] ?? refuse(404, 'This step is not known.');
    // Only closing needs a resolution. It is checked but not kept on the incident.
    if (status === 'CLOSED' && !resolution) return refuse(400, 'Say in the note how it ended.');
    incident.status = status;
    return c.json(incident);
  });

  app.get('/operations/assistant-feedback', (c) =>
    c.json({
      analytics: { reports: answers.length, waiting: answers.length, wrong_answers_percent: 4 },
      queue: answers,
    }),
  );
  app.post('/operations/assistant-feedback/:id', (c) => {
    const place = answers.findIndex(({ feedback_id }) => feedback_id === c.req.param('id'));
    if (place < 0) return refuse(404, 'This report has been resolved.');
    // Removal is what marks a report as resolved; sending the same id again gives the 404 above.
    answers.splice(place, 1);
    return c.json({});
  });

  app.get('/operations/suspicious-communications', (c) => c.json({ reports: messages }));
  app.post('/operations/suspicious-communications/:id', async (c) => {
    const report =
      messages.find(({ report_id }) => report_id === c.req.param('id')) ??
      refuse(404, 'This report does not exist.');
    const { classification } = await bodyOf<{ classification: string }>(c);
    // A classification of SPAM gives CLASSIFIED_SPAM; without one the report counts as being
    // investigated. The report stays listed, so it can be classified again.
    report.status = classification ? `CLASSIFIED_${classification}` : 'INVESTIGATING';
    return c.json(report);
  });

  app.get('/operations/communications', (c) => {
    // The search matches the beginning of a reference, and typing "ab-1" finds "AB-12". Only the
    // question is put in upper case, so stored references must be in upper case already. Without a
    // question all messages are returned.
    const asked = (c.req.query('reference') ?? '').toUpperCase();
    return c.json({
      communications: PLATFORM_MESSAGES.filter(({ verification_reference }) =>
        verification_reference.startsWith(asked),
      ),
    });
  });

  app.get('/operations/privacy/sensitive-access', (c) => c.json({ access: SENSITIVE_READS }));
  app.get('/operations/privacy/conversation-access', (c) =>
    c.json({ access: CONVERSATION_OPENINGS }),
  );
  app.get('/operations/privacy/retention', (c) => c.json({ policies: RETENTION }));

  // Both counts come from the same list that is sent along, so each of them adds up to the number
  // of cancellations.
  app.get('/operations/merchant-cancellations', (c) =>
    c.json<MerchantCancellations>({
      by_merchant: countsOf(
        'merchant_id',
        CANCELLATIONS.map(({ merchant_id }) => merchant_id),
      ),
      by_reason: countsOf(
        'reason_code',
        CANCELLATIONS.map(({ reason }) => reason),
      ),
      cancellations: CANCELLATIONS,
    }),
  );
};
