import { Card, Row, Stack, ThemedText } from '@vemora/ui';
import type { C2cPhotoFinding } from '../../../api/personalSales/personalSales';
import { path } from '../../../api/request';
import { joined, lowerCode, orDash } from '../../../desk-kit/words';
import { ugx } from '../salesWords';
import { SendButton } from '../work/SendButton';
import { useSalesWork } from '../work/salesWork';

const REVIEWS = [
  { decision: 'NO_CONCERN', label: 'No concern', done: 'Finding marked no concern.' },
  {
    decision: 'CONFIRMED_MISUSE',
    label: 'Confirmed misuse (reason)',
    done: 'Finding confirmed.',
  },
  {
    decision: 'NEEDS_MORE_INFORMATION',
    label: 'Needs more information (reason)',
    done: 'Noted.',
  },
];

const findingLine = ({ same_seller, hash_kind, status, review_decision }: C2cPhotoFinding) =>
  joined(
    same_seller
      ? 'Same photo on another listing of this seller'
      : "Same photo on another seller's listing",
    hash_kind === 'SHA256_EXACT' ? 'exact match' : hash_kind,
    status === 'OPEN'
      ? 'to review'
      : review_decision
        ? `reviewed: ${review_decision}`
        : lowerCode(status),
  );

function matchLine({ matched_listing: match, matched_photo_ref: photo }: C2cPhotoFinding) {
  if (!match) return undefined;
  if (match.outside_your_area) return 'Matching listing is outside your area.';
  const { title, state, price = '-' } = match;
  return `Matching listing: ${joined(title, state, ugx(price), `photo ${orDash(photo)}`)}`;
}

/** A photo that stands on another listing too, and what a worker makes of it. */
export function PhotoFinding({ of: finding }: { of: C2cPhotoFinding }) {
  const { reason } = useSalesWork();
  const match = matchLine(finding);
  return (
    <Card padding="sm">
      <Stack gap={2}>
        <Stack gap={1}>
          <ThemedText>{findingLine(finding)}</ThemedText>
          <ThemedText variant="bodySmall">{`This photo: ${finding.photo_ref}`}</ThemedText>
          {match && <ThemedText variant="bodySmall">{match}</ThemedText>}
          <ThemedText variant="bodySmall" tone="muted">
            A match is a signal to check, not proof of fraud.
          </ThemedText>
        </Stack>
        {finding.status === 'OPEN' && (
          <Row wrap gap={2}>
            {REVIEWS.map(({ decision, label, done }) => (
              <SendButton
                key={decision}
                request={() => ({
                  path: path`/operations/c2c/photo-findings/${finding.finding_id}/review`,
                  body: { decision, note: reason },
                  done,
                })}
              >
                {label}
              </SendButton>
            ))}
          </Row>
        )}
      </Stack>
    </Card>
  );
}
