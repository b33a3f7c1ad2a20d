import type { CommerceModerationSummary } from '../../../api/messagingModeration/commerceProtection';
import type { Figure } from '../../../desk-kit/layout/Figures';
import { sumOf } from '../../../desk-kit/words';

type Row = CommerceModerationSummary['rows'][number];

const countOf = (rows: readonly Row[], belongs: (row: Row) => boolean = () => true): number =>
  sumOf(rows.filter(belongs).map(({ count }) => count));

const isBlocked = ({ delivered }: Row) => !delivered;
const found =
  (...findings: Row['review_outcome'][]) =>
  ({ review_outcome }: Row) =>
    findings.includes(review_outcome);

export const protectionFigures = ({ total, rows }: CommerceModerationSummary): Figure[] => [
  { label: 'Recorded incidents', value: total },
  { label: 'Blocked', value: countOf(rows, isBlocked) },
  { label: 'Delivered signals', value: countOf(rows, ({ delivered }) => delivered) },
  { label: 'Confirmed violations', value: countOf(rows, found('CONFIRMED')) },
  { label: 'Mistaken detections', value: countOf(rows, found('MISTAKEN')) },
  { label: 'Awaiting review', value: countOf(rows, found('PENDING', 'NEEDS_INFO')) },
];

interface SurfaceCount {
  surface: string;
  recorded: number;
  blocked: number;
}

/** Where most was recorded comes first; equal ones in the order of their codes. */
export const bySurface = (rows: readonly Row[]): SurfaceCount[] =>
  [...new Set(rows.map(({ surface }) => surface))]
    .sort()
    .map((surface) => {
      const own = rows.filter((row) => row.surface === surface);
      return { surface, recorded: countOf(own), blocked: countOf(own, isBlocked) };
    })
    .sort((one, other) => other.recorded - one.recorded);
