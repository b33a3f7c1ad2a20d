/*
 * Serves the sandbox's reports on chats and the settings for what may be sent there, all from
 * memory. Calling the area builds fresh rows and one settings answer, and the four handlers, each
 * behind the RISK check, share them by closure. A review changes the stored row in place, so the
 * next list shows it under its new status and the counts follow. Saving settings swaps the
 * settings part of the answer, while the defaults beside it stay unchanged.
 */
import type {
  ChatReportRow,
  ChatReportStatus,
  ChatReports,
  ChatSettings,
  ChatSettingsAnswer,
  ChatSettingsChange,
} from '../../../../operations-app/api/messagingModeration/chatModeration';
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { CUSTOMERS, DELIVERY_PARTNERS, MERCHANTS } from '../../data/marketplace';
import { demandReason } from '../../demandReason';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

const DEFAULTS: ChatSettings = {
  photos: { MERCHANT: true, PARCEL: true, SUPPORT: true, DESK: true, STAFF: false },
  merchantPhotosNeedPaidOrder: true,
  notices: {
    customerMerchant: 'Pay only inside Vemora. Then your money is safe until you have your order.',
    merchantMerchant: 'Take payment only inside Vemora. Contact details are not delivered.',
    merchantBlockedWarning:
      'A message of this merchant was not delivered. Never pay outside Vemora.',
    photosUnlocked: 'You can send photos now. Leave out phone numbers and payment details.',
    merchantMessageBlocked: 'Your message was not delivered: it leads outside Vemora.',
  },
};

const photoOf = (words: string, takenDown = false): ChatReportRow['photo'] => ({
  url: `/sandbox/products/${encodeURIComponent(words)}`,
  takenDown,
});

/**
 * A seed gives an age in hours instead of timestamps, so reports have the same age whenever the
 * sandbox starts.
 */
type ReportSeed = Omit<ChatReportRow, 'reportId' | 'reportedAt' | 'reviewedAt'> & { hours: number };

const REPORTS: readonly ReportSeed[] = [
  {
    kind: 'PHOTO',
    status: 'OPEN',
    photo: photoOf('Call 0772 000 111'),
    against: { type: 'MERCHANT', name: MERCHANTS['merchant-5'].name },
    reportsAgainstSender: 3,
    chat: 'Merchant chat on order VM-1001',
    reason: 'He sent his own phone number as a picture.',
    hours: 1,
  },
  {
    kind: 'OUTSIDE_PAYMENT',
    status: 'OPEN',
    photo: null,
    against: { type: 'MERCHANT', name: MERCHANTS['merchant-7'].name },
    reportsAgainstSender: 1,
    chat: 'Merchant chat',
    reason: 'They want mobile money before they send the charger.',
    hours: 5,
  },
  {
    kind: 'PHOTO',
    status: 'OPEN',
    photo: photoOf('Parcel at the gate'),
    against: { type: 'RIDER', name: DELIVERY_PARTNERS['rider-2'].name },
    reportsAgainstSender: 1,
    chat: 'Parcel chat on order VM-1002',
    hours: 20,
  },
  {
    kind: 'PHOTO',
    status: 'ACTIONED',
    photo: photoOf('My bank card', true),
    against: { type: 'CUSTOMER', name: CUSTOMERS['customer-5'].name },
    reportsAgainstSender: 2,
    chat: 'Merchant chat',
    reason: 'A bank card can be read.',
    reviewNote: 'Card details can be read',
    hours: 50,
  },
  {
    kind: 'PHOTO',
    status: 'DISMISSED',
    photo: photoOf('Leather sandals'),
    against: { type: 'MERCHANT', name: MERCHANTS['merchant-5'].name },
    reportsAgainstSender: 3,
    chat: 'Merchant chat',
    reviewNote: 'It shows the product only',
    hours: 90,
  },
];

/** What people report in chats, and what may be sent there. */
export const chatModeration: Area = (app) => {
  // Ids follow the position in REPORTS, so a new seed belongs at the end if the existing ids must
  // stay. A decided report counts as reviewed halfway through its age: with hours 50 it was
  // reported 3000 minutes ago and reviewed 1500 minutes ago.
  const reports = REPORTS.map(
    ({ hours, ...report }, place): ChatReportRow => ({
      ...report,
      reportId: `chat-report-${place + 1}`,
      reportedAt: timeAgo(hours * 60),
      reviewedAt: report.status === 'OPEN' ? null : timeAgo(hours * 30),
    }),
  );
  // The clone keeps the nested photos and notices of the current settings apart from DEFAULTS,
  // which goes out beside them.
  const answer: ChatSettingsAnswer = {
    settings: structuredClone(DEFAULTS),
    defaults: DEFAULTS,
    maxNoticeLength: 200,
    updatedAt: null,
  };
  const withStatus = (status: string | undefined) =>
    reports.filter((report) => report.status === status);

  app.get('/operations/chat-reports', (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    // Counts cover all reports whatever status the query asks for. The seeds give OPEN 3, ACTIONED
    // 1 and DISMISSED 1.
    const counts = (['OPEN', 'ACTIONED', 'DISMISSED'] satisfies ChatReportStatus[]).map(
      (status) => [status, withStatus(status).length],
    );
    return c.json<ChatReports>({
      rows: withStatus(c.req.query('status')),
      counts: Object.fromEntries(counts),
    });
  });

  app.post('/operations/chat-reports/:id/review', async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const { takeDown = false, note = '' } = await bodyOf<{ takeDown: boolean; note: string }>(c);
    const report = reports.find(({ reportId }) => reportId === c.req.param('id'));
    // An unknown id leaves report undefined, so it gets the same 409 as a decided report.
    if (report?.status !== 'OPEN') return refuse(409, 'This report is decided already.');
    if (note.length < 5) return refuse(400, 'Say what you decided and why.');
    // Only a photo report can end as dismissed, namely when the photo stays up. An OUTSIDE_PAYMENT
    // report becomes ACTIONED whatever takeDown says.
    const dismissed = report.kind === 'PHOTO' && !takeDown;
    report.status = dismissed ? 'DISMISSED' : 'ACTIONED';
    report.reviewNote = note;
    report.reviewedAt = new Date().toISOString();
    // The row still shares its photo object with the seed in REPORTS. A new object keeps the
    // change out of the seed, which the next call of the area reads again.
    if (report.photo) report.photo = { ...report.photo, takenDown: takeDown };
    return c.json({});
  });

  app.get('/operations/chat-settings', (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    return c.json(answer);
  });

  app.put('/operations/chat-settings', async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    // Taking reason out here keeps it from being stored and returned as a setting.
    const { reason = '', ...settings } = (await bodyOf(c)) as ChatSettingsChange;
    demandReason(reason, 5);
    // This replaces the settings as a whole and merges nothing, so the body must carry every
    // field.
    answer.settings = settings;
    answer.updatedAt = new Date().toISOString();
    return c.json({ settings });
  });
};
