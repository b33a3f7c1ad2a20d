import type { AdContentRevision } from '../../../api/advertising/advertising';

type Creative = NonNullable<AdContentRevision['creatives']>[number];

// An advertiser's picture is named only: it would be fetched from wherever they like.
const creativeLines = ({ headline, body, imageUrl }: Creative) => [
  headline,
  body || ' ',
  imageUrl && { remark: imageUrl },
];

/** What a revision advertises, to whom and how, a line each. */
export const revisionLines = ({ subjects, targeting, creatives }: AdContentRevision) => [
  ...(subjects ?? [])
    .filter(({ enabled }) => enabled)
    .map(({ subjectType, subjectId }) => `${subjectType} · ${subjectId}`),
  ...(targeting ?? []).map(({ kind, operator, value, number }) =>
    [kind, operator, value, (number || number === 0) && `(${number})`].filter(Boolean).join(' '),
  ),
  ...(creatives?.length ? creatives.flatMap(creativeLines) : ['No custom creative.']),
];
