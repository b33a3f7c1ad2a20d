import type { CatalogueRoot } from '../../account/onboardingRecords';
import { type Activity, rootsFor } from './draft/activities';
import { HEALTH_REGISTRATION_ROOT } from './draft/health';
import type { Catalogue } from './edits';

/** What an activity may sell. Medicines come first, under a name that shopkeepers use. */
export function rootsInOrder(catalogue: Catalogue, activity: Activity): CatalogueRoot[] {
  const isHealth = ({ id }: CatalogueRoot) => id === HEALTH_REGISTRATION_ROOT;
  const roots = rootsFor(catalogue, activity);
  return [
    ...roots.filter(isHealth).map((root) => ({ ...root, name: 'Health (medicines and supplies)' })),
    ...roots.filter((root) => !isHealth(root)),
  ];
}

/** Those that a search finds, also by what is below them. What is chosen stays in sight. */
export function listedRoots(
  roots: CatalogueRoot[],
  { details }: Catalogue,
  search: string,
  chosen: readonly string[],
): CatalogueRoot[] {
  const wanted = search.trim().toLowerCase();
  const matches = ({ name }: { name: string }) => name.toLowerCase().includes(wanted);
  return roots.filter(
    (root) =>
      matches(root) ||
      chosen.includes(root.id) ||
      details.some((detail) => detail.rootId === root.id && matches(detail)),
  );
}

/** The closer choices of a category: its own, and those below the chosen ones. */
export const detailsOffered = (
  { details }: Catalogue,
  activity: Activity,
  rootId: string,
  chosen: readonly string[],
) =>
  details.filter(
    (detail) =>
      detail.rootId === rootId &&
      (detail.parentId === rootId || chosen.includes(detail.parentId)) &&
      detail.b2c === true &&
      detail.specialistActivities?.includes(activity) === true,
  );
