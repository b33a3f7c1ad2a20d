/*
 * Serves the videos of each product and the takedowns that hide them, both held in memory. A
 * video's hidden_at and its takedown record describe the same fact, so changes go through hide,
 * which sets both, and show, which ends the takedown and clears the video. The starting takedowns
 * are made by the same two functions that the handlers call. A restore request and an overturned
 * appeal both lead to show.
 */
import type {
  AppealOutcome,
  ListingVideo,
  VideoHide,
  VideoTakedown,
} from '../../../../operations-app/api/messagingModeration/commerceProtection';
import { DAY, timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { MERCHANTS } from '../../data/marketplace';
import { PRODUCTS } from '../../data/products';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';

const BASE = '/operations/product-videos';

/**
 * The sentence, not the code, is stored in a takedown, so editing one here leaves existing
 * takedowns as they are.
 */
const REASONS: Record<string, string> = {
  WRONG_PRODUCT: 'The video shows another product.',
  CONTACT_DETAILS: 'The video shows contact details.',
  OFF_PLATFORM_PAYMENT: 'The video asks for payment outside Vemora.',
  MISLEADING: 'The video is misleading.',
  OFFENSIVE_OR_UNSAFE: 'The video is offensive or unsafe.',
  RIGHTS_COMPLAINT: 'Somebody else has the rights to the video.',
  OTHER: 'The video breaks our rules.',
};

/**
 * The lists overlap: a takedown with an open appeal that has not ended is in all three.
 */
const LISTS: Record<string, (one: VideoTakedown) => boolean> = {
  ACTIVE: ({ ended_at }) => !ended_at,
  APPEALS: ({ appeal_status }) => appeal_status === 'OPEN',
  ALL: () => true,
};

/** Every listing has two videos. */
const videosOf = ({ id, name }: (typeof PRODUCTS)[number]): ListingVideo[] =>
  [1, 2].map((place) => ({
    video_id: `${id}-video-${place}`,
    url: `/sandbox/products/${encodeURIComponent(`${name}, video ${place}`)}`,
    hidden_at: null,
  }));

/** The videos that merchants show of their products, and those that were taken down. */
export const productVideos: Area = (app) => {
  const galleries = new Map(PRODUCTS.map((product) => [product.id, videosOf(product)]));
  const takedowns: VideoTakedown[] = [];

  const videosFor = (listingId: string) =>
    galleries.get(listingId) ?? refuse(404, 'This listing does not exist.');
  // Hides one video and returns the new record itself, not a copy, so a caller can add to it. The
  // checks come before the first change, so a refusal leaves gallery and takedowns untouched.
  const hide = (
    listingId: string,
    videoId: string | undefined,
    how: Pick<VideoTakedown, 'hidden_at' | 'hidden_by' | 'reason_text' | 'note'>,
  ): VideoTakedown => {
    // The search stays inside the listing, so a video id of another listing gets a 404.
    const video = videosFor(listingId).find(({ video_id }) => video_id === videoId);
    if (!video) return refuse(404, 'This video does not exist.');
    // This keeps a video to one running takedown at a time, which show relies on when it clears
    // the mark.
    if (video.hidden_at) return refuse(409, 'This video is hidden already.');
    video.hidden_at = how.hidden_at;
    // The cast holds because galleries has exactly the ids of PRODUCTS, and videosFor has already
    // refused others.
    const product = PRODUCTS.find(({ id }) => id === listingId) as (typeof PRODUCTS)[number];
    // Takedowns are never removed, so numbering by length gives no id twice.
    const takedown: VideoTakedown = {
      takedown_id: `takedown-${takedowns.length + 1}`,
      video_id: video.video_id,
      merchant_product_id: listingId,
      product_name: product.name,
      merchant_id: product.merchantId,
      merchant_name: MERCHANTS[product.merchantId].name,
      ...how,
    };
    takedowns.unshift(takedown);
    return takedown;
  };
  const show = (takedown: VideoTakedown, end_kind: string) => {
    Object.assign(takedown, { ended_at: new Date().toISOString(), end_kind });
    for (const video of videosFor(takedown.merchant_product_id)) {
      if (video.video_id === takedown.video_id) video.hidden_at = null;
    }
  };

  const past = (days: number, reasonCode: string) => ({
    hidden_at: timeAgo(days * DAY),
    hidden_by: 'risk-officer',
    reason_text: REASONS[reasonCode] ?? '',
  });
  // The seeds run from oldest to newest because hide puts each at the front: the list then reads
  // 2, 9 and 30 days ago. The first is restored at once, so it appears under ALL but not ACTIVE.
  show(hide('product-14', 'product-14-video-1', past(30, 'WRONG_PRODUCT')), 'restored');
  hide('product-10', 'product-10-video-2', past(9, 'CONTACT_DETAILS'));
  Object.assign(hide('product-11', 'product-11-video-1', past(2, 'MISLEADING')), {
    appeal_status: 'OPEN',
    appeal_statement: 'These are the same shoes, only in brown.',
  });

  app.use(`${BASE}/*`, async (c, next) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    await next();
  });

  // A missing or unknown status shows all takedowns.
  app.get(`${BASE}/takedowns`, (c) =>
    c.json(takedowns.filter(LISTS[c.req.query('status') ?? ''] ?? (() => true))),
  );
  app.get(`${BASE}/:listing/gallery`, (c) => c.json(videosFor(c.req.param('listing'))));

  app.post(`${BASE}/:listing/hide`, async (c) => {
    const { reasonCode = '', note, videoId, expectedUrl } = await bodyOf<VideoHide>(c);
    const listingId = c.req.param('listing');
    if (reasonCode === 'OTHER' && !note) return refuse(400, 'Write a note on the other reason.');
    // The page sends the address it showed. If no video of the listing has it now, the worker
    // judged something else and nothing is hidden.
    if (!videosFor(listingId).some(({ url }) => url === expectedUrl)) {
      return refuse(409, 'The merchant has replaced this video.');
    }
    // A code without a sentence in REASONS is stored as it was sent.
    hide(listingId, videoId, {
      hidden_at: new Date().toISOString(),
      hidden_by: c.var.person.id,
      reason_text: REASONS[reasonCode] ?? reasonCode,
      note,
    });
    return c.json({});
  });

  app.post(`${BASE}/:listing/restore`, async (c) => {
    const { takedownId } = await bodyOf<{ takedownId: string }>(c);
    const takedown = takedowns.find(({ takedown_id }) => takedown_id === takedownId);
    // An unknown takedown and one that has ended get the same 409.
    if (!takedown || takedown.ended_at) return refuse(409, 'This video is shown already.');
    show(takedown, 'restored');
    return c.json({});
  });

  app.post(`${BASE}/takedowns/:id/appeal-decision`, async (c) => {
    const { outcome, reason } = await bodyOf<{ outcome: AppealOutcome; reason: string }>(c);
    const takedown = takedowns.find(({ takedown_id }) => takedown_id === c.req.param('id'));
    if (takedown?.appeal_status !== 'OPEN') return refuse(409, 'This appeal is decided already.');
    Object.assign(takedown, { appeal_status: outcome, appeal_decision_reason: reason });
    // With another outcome the decision is recorded and the video stays hidden.
    if (outcome === 'OVERTURNED') show(takedown, 'appeal overturned');
    return c.json({});
  });
};
