import { useQuery } from '@tanstack/react-query';
import {
  Button,
  Card,
  ListGroup,
  PageScrollContext,
  Section,
  Stack,
  spacing,
  ThemedText,
} from '@vemora/ui';
import { useContext, useRef, useState } from 'react';
import { View } from 'react-native';
import {
  type AssetEntitlement,
  type AssetVertical,
  decideEntitlement,
  type WaitingEntitlements,
} from '../../../api/merchants/merchantTools';
import { ApiError } from '../../../core/client';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { StateLine } from '../../../desk-kit/layout/StateLine';
import { OutcomeInSight } from '../../../desk-kit/outcome/OutcomeInSight';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { useRead } from '../../../desk-kit/read/useRead';
import { lowerCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { assetEntitlements, waitingEntitlements } from '../queries';
import { useAct } from '../useAct';
import { EntitlementCard } from './EntitlementCard';
import { MerchantAndReason } from './MerchantAndReason';
import { useTypedMerchant } from './typedMerchant';

interface Props {
  /** The merchant that the screen was opened for, or an empty text. */
  merchantId: string;
}

/** Whether one key still speaks of the entitlement as it stands at the service. */
const roleEditKey = (merchantId: string, { vertical, version }: AssetEntitlement) =>
  JSON.stringify([merchantId, vertical, version === undefined ? 'none' : version]);

const isForbidden = (error: unknown) => error instanceof ApiError && error.status === 403;

function waitingLine(waiting: { data?: WaitingEntitlements; isError: boolean }) {
  if (waiting.isError) {
    return 'Only all-city workers see the waiting list; look a merchant up below.';
  }
  return waiting.data
    ? `${waiting.data.total ?? 0} waiting for a decision (older listings without approval, and new requests).`
    : 'Loading...';
}

/** Who may sell vehicles and property, and in which role. */
export function AssetApprovals({ merchantId: given }: Props) {
  const merchant = useTypedMerchant(given);
  const { id } = merchant;
  const form = useForm({ reason: '' }, { of: id, once: true, stays: true });
  const { reason } = form.values;
  const [roleEdit, setRoleEdit] = useState<{ key: string; roles: string[] }>();
  const act = useAct();
  /** A decision names the version on the screen, which must be the one that the reason was typed for. */
  const entitlementOf = (wanted: AssetVertical) =>
    asSeen(assetEntitlements(id), ({ verticals = [] }) => {
      const now = verticals.find(({ vertical }) => vertical === wanted);
      return now && { status: now.status, version: now.version };
    });
  const page = useContext(PageScrollContext);
  const work = useRef<View>(null);
  const waiting = useQuery({ ...waitingEntitlements, enabled: !given });
  const read = useRead({ ...assetEntitlements(merchant.id), enabled: merchant.canRead });
  const turnTo = (id: string) => {
    merchant.setTyped(id);
    setRoleEdit(undefined);
  };
  return (
    <Card>
      <Section
        title="Motors and Property approvals"
        description={given ? 'Review the selected merchant’s permissions.' : waitingLine(waiting)}
      >
        <OutcomeInSight of={act} />
        {!given && !isForbidden(waiting.error) && (
          <FailedReadNotice of={waiting} compact title="Could not load the waiting list." />
        )}
        {!given && !waiting.isError && (
          <ListGroup>
            {waiting.data?.entitlements?.map(({ merchantId, merchantName, vertical, status }) => (
              <ListEntry key={`${merchantId} ${vertical}`}>
                <StateLine
                  state={lowerCode(status)}
                  tone="alert"
                  actions={
                    <Button
                      variant="secondary"
                      size="sm"
                      disabled={act.pending}
                      accessibilityLabel={`Open ${merchantName}`}
                      onPress={() => {
                        turnTo(merchantId);
                        // The list may be longer than the screen, and what is opened is still to be read.
                        page?.show(work, true);
                      }}
                    >
                      Open
                    </Button>
                  }
                >
                  {`${merchantName} - ${vertical === 'MOTORS' ? 'Motors' : 'Property'}`}
                </StateLine>
              </ListEntry>
            ))}
          </ListGroup>
        )}
        <View ref={work} style={{ gap: spacing(3) }}>
          <MerchantAndReason
            merchant={
              given
                ? undefined
                : {
                    label: 'Merchant ID (or choose from the list)',
                    value: merchant.typed,
                    onChangeText: turnTo,
                  }
            }
            reason={reason}
            onReason={(text) => form.set({ reason: text })}
          />
          {merchant.canRead && (
            <DeskRead
              of={read}
              compact
              errorTitle="Could not load permissions. Check access and try again."
              loading="Loading permissions…"
            >
              {({ merchantName, verticals = [] }) => (
                <Stack gap={3}>
                  {!given && <ThemedText variant="subheading">{merchantName}</ThemedText>}
                  {verticals.map((entitlement) => {
                    const key = roleEditKey(merchant.id, entitlement);
                    return (
                      <EntitlementCard
                        key={entitlement.vertical}
                        of={entitlement}
                        editedRoles={roleEdit?.key === key ? roleEdit.roles : undefined}
                        onEditRoles={(roles) => setRoleEdit({ key, roles })}
                        explained={reason.trim() !== ''}
                        pending={act.pending}
                        onDecide={(decision) =>
                          act.with({ form, restsOn: entitlementOf(entitlement.vertical) }).run({
                            id,
                            name: merchantName,
                            send: () => decideEntitlement(merchant.id, { ...decision, reason }),
                            done: `${merchantName}: the decision is saved.`,
                          })
                        }
                      />
                    );
                  })}
                </Stack>
              )}
            </DeskRead>
          )}
        </View>
      </Section>
    </Card>
  );
}
