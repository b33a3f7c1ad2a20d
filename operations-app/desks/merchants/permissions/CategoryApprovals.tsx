import { Button, Card, ChoiceButtons, Section } from '@vemora/ui';
import {
  decideSellingPermission,
  type SellingDecision,
  type SellingPermission,
} from '../../../api/merchants/merchantTools';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { RecordId } from '../../../desk-kit/record/RecordId';
import { knownHealthId } from '../../../desk-kit/trade/healthCategories';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { sellingPermissions } from '../queries';
import { useAct } from '../useAct';
import { MerchantAndReason } from './MerchantAndReason';
import { PermissionHistory } from './PermissionHistory';
import { sellingActions, sellingLine, sellingTitle, shownPermissions } from './sellingWords';
import { useTypedMerchant } from './typedMerchant';

interface Props {
  /** The merchant that the screen was opened for, or an empty text. */
  merchantId: string;
}

const DONE: Record<SellingDecision, string> = {
  SUSPEND: 'Selling is suspended.',
  REVOKE: 'The permission to sell is revoked.',
  REINSTATE: 'Selling is allowed again.',
};

const FILTERS = [
  { value: 'ALL', label: 'All selling categories' },
  { value: 'HEALTH', label: 'Health' },
] as const;

/** Takes the right to sell in a category from a merchant, and gives it back. */
export function CategoryApprovals({ merchantId: given }: Props) {
  const merchant = useTypedMerchant(given);
  const { id } = merchant;
  // It was given for one category: the next one needs its own.
  const form = useForm({ reason: '' }, { of: id, once: true });
  const { reason } = form.values;
  const { params, change } = usePlace('MerchantAccounts');
  const filter = params.status === 'HEALTH' ? 'HEALTH' : 'ALL';
  const act = useAct();
  const read = useRead({ ...sellingPermissions(merchant.id), enabled: merchant.canRead });

  /** A decision names the version on the screen, which must be the one that the reason was typed for. */
  const permissionFor = (categoryId: string) =>
    asSeen(sellingPermissions(id), ({ selling = [] }) => {
      const now = selling.find(({ category }) => category.id === categoryId);
      return now && { status: now.status, version: now.version };
    });

  const actionsOf = ({ category, status, version = null }: SellingPermission) => {
    const of = { id: `${id} ${category.id}`, name: category.name };
    const decide = act.with({ form, of, restsOn: permissionFor(category.id) });
    return sellingActions(status, knownHealthId(category.id)).map(({ decision, label }) => (
      <Button
        key={decision}
        variant={decision === 'REINSTATE' ? 'primary' : 'secondary'}
        size="sm"
        disabled={act.busy || !reason.trim()}
        onPress={() =>
          decide.run({
            send: () =>
              decideSellingPermission(merchant.id, {
                categoryId: category.id,
                decision,
                reason,
                expectedVersion: version,
              }),
            done: DONE[decision],
          })
        }
      >
        {label}
      </Button>
    ));
  };

  return (
    <Card>
      <Section
        title="Selling category enforcement"
        description="Merchants manage ordinary selling categories directly. Use this panel only for enforcement or reinstatement. Existing listings and financial records are preserved."
      >
        <ChoiceButtons
          label="Categories"
          options={FILTERS}
          value={filter}
          onValueChange={(next) => {
            form.reset();
            change({ status: next });
          }}
        />
        <MerchantAndReason
          merchant={
            given
              ? undefined
              : { label: 'Merchant id', value: merchant.typed, onChangeText: merchant.setTyped }
          }
          reason={form.field('reason')}
        />
        {merchant.canRead && (
          <DeskRead
            of={read}
            compact
            errorTitle="Could not load selling categories. Check merchant ID and permissions."
            loading="Loading selling permissions…"
          >
            {({ selling = [] }) => {
              const shown = shownPermissions(selling, filter === 'HEALTH');
              return (
                <RecordList
                  of={shown}
                  rowKey={(permission) => permission.category.id}
                  empty="No matching selling categories."
                >
                  {(permission) => (
                    <ListEntry>
                      <RecordLine
                        title={sellingTitle(permission)}
                        lines={[sellingLine(permission)]}
                        actions={actionsOf(permission)}
                      >
                        <RecordId of="Category" id={permission.category.id} />
                        <PermissionHistory of={permission.history} />
                      </RecordLine>
                      <Outcome of={act} about={`${id} ${permission.category.id}`} />
                    </ListEntry>
                  )}
                </RecordList>
              );
            }}
          </DeskRead>
        )}
      </Section>
    </Card>
  );
}
