import { Badge, Button } from '@vemora/ui';
import {
  type ApplicationValidation,
  validateApplicationItem,
} from '../../../api/applications/applications';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import type { ApplicationReview } from './useApplicationReview';

interface Props extends Pick<ApplicationValidation, 'itemType' | 'itemKey'> {
  of: ApplicationReview;
}

/** Whether somebody has verified a field or a document, or the button to do so. */
export function VerifiedMark({ of: review, itemType, itemKey }: Props) {
  const { application, detail, reviewable, busy, act } = review;
  const verified = detail?.item_validations?.some(
    ({ item_type, item_key, outcome }) =>
      item_type === itemType && item_key === itemKey && outcome === 'VALIDATED',
  );
  const about = `${itemType} ${itemKey}`;
  return (
    <>
      {verified && <Badge tone="healthy">verified</Badge>}
      {!verified && reviewable && (
        <Button
          variant="secondary"
          size="sm"
          disabled={busy}
          onPress={() =>
            act.run({
              about,
              send: () =>
                validateApplicationItem(application.lead_id, {
                  itemType,
                  itemKey,
                  outcome: 'VALIDATED',
                }),
            })
          }
        >
          Mark verified
        </Button>
      )}
      <Outcome of={act} about={about} />
    </>
  );
}
