/*
 * Takes in places mapped in the field and lets the desk page through, review and retire or
 * otherwise move them on. The places and their rules live in the shared mapping object; the
 * handlers check the input, filter by area and shape the answers.
 */
import type {
  FieldMappingEntry,
  MappedFeature,
} from '../../../../operations-app/api/addresses/addresses';
import type {
  LocationLifecycleChange,
  LocationReview,
  LocationSubmissionPage,
} from '../../../../operations-app/api/geography/geography';
import { type Area, bodyOf } from '../../area';
import { deskPage } from '../../deskPage';
import { refuse } from '../../refusal';
import { DUPLICATE_RADIUS_M } from '../../world/fieldMapping';
import { inAreaOf } from '../../world/orders';

const PAGE_SIZE = 5;

const SUBMISSIONS = '/operations/geography/location-submissions';

/** What the field team maps, and the review of it. */
export const fieldMapping: Area = (app, { fieldMapping: mapping }) => {
  app.get('/operations/field-mapping', (c) => c.json<FieldMappingEntry[]>(mapping.places));

  app.post('/operations/field-mapping', async (c) => {
    const { featureType, name, latitude, longitude, notes } = await bodyOf<MappedFeature>(c);
    // The coordinates are compared with undefined because 0 is a real latitude, on the equator,
    // and a plain truth test would refuse it.
    if (!featureType || !name || latitude === undefined || longitude === undefined) {
      return refuse(400, 'Say what it is, its name and where it stands.');
    }
    return c.json(mapping.submit(c.var.person, { featureType, name, latitude, longitude, notes }));
  });

  app.get(SUBMISSIONS, (c) => {
    const { status, page = '1' } = c.req.query();
    // A place without a city is shown to everybody, since no area can claim it. The status must
    // match exactly, so the caller has to send one.
    const found = mapping.places.filter(
      ({ review_status, cityId }) =>
        review_status === status && (!cityId || inAreaOf(c.var.person)({ cityId })),
    );
    // Duplicates are sought only for places still waiting for review. This happens for the whole
    // result before it is cut into pages, so the work grows with all matches and not with the page
    // size.
    const rows = found.map((place) => ({
      ...place,
      possible_duplicates: status === 'SUBMITTED' ? mapping.duplicatesOf(place) : [],
    }));
    return c.json<LocationSubmissionPage>({
      ...deskPage(rows, page, PAGE_SIZE),
      duplicate_radius_m: DUPLICATE_RADIUS_M,
    });
  });

  app.post(`${SUBMISSIONS}/:id/review`, async (c) => {
    // The answer is always empty, so a review that can't be made has to end the request inside
    // mapping.
    mapping.review(c.var.person, c.req.param('id'), await bodyOf<LocationReview>(c));
    return c.json({});
  });

  app.post(`${SUBMISSIONS}/:id/lifecycle`, async (c) => {
    mapping.changeLifecycle(c.req.param('id'), await bodyOf<LocationLifecycleChange>(c));
    return c.json({});
  });
};
