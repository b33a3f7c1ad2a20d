import { useQuery } from '@tanstack/react-query';
import {
  Button,
  Card,
  ListGroup,
  Section,
  Stack,
  type StackProps,
  ThemedText,
  useFocusPlace,
} from '@vemora/ui';
import { useState } from 'react';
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
import { useOpenedInSight } from '../../../desk-kit/layout/useOpenedInSight';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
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

function waitingLine(waiting: { data?: WaitingEntitlements; error: unknown }) {
  if (isForbidden(waiting.error)) {
    return 'Only all-city workers see the waiting list; look a merchant up below.';
  }
  if (waiting.error) return undefined;
  return waiting.data
    ? `${waiting.data.total ?? 0} waiting for a decision (older listings without approval, and new requests).`
    : 'Loading...';
}

/** Who may sell vehicles and property, and in which role. */
export function AssetApprovals({ merchantId: given }: Props) {
  const merchant = useTypedMerchant(given);
  const { id } = merchant;
  const read = useRead({ ...assetEntitlements(id), enabled: merchant.canRead });
  const form = useForm({ reason: '' }, { of: { id, name: read.data?.merchantName } });
  const { reason } = form.values;
  const [roleEdit, setRoleEdit] = useState<{ key: string; roles: string[] }>();
  const act = useAct();
  /** A decision names the version on the screen, which must be the one that the reason was typed for. */
  const entitlementOf = (wanted: AssetVertical) =>
    asSeen(assetEntitlements(id), ({ verticals }) => {
      const now = verticals?.find(({ vertical }) => vertical === wanted);
      return now && { status: now.status, version: now.version };
    });
  /** How often somebody has opened a merchant of the list. */
  const [opened, setOpened] = useState(0);
  const Work = opened ? OpenedWork : Stack;
  const waiting = useQuery({ ...waitingEntitlements, enabled: !given });
  const turnTo = (id: string) => {
    merchant.setTyped(id);
    form.reset();
    setRoleEdit(undefined);
  };
  return (
    <Card>
      <Section
        title="Motors and Property approvals"
        description={given ? 'Review the selected merchant’s permissions.' : waitingLine(waiting)}
      >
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
                      disabled={act.busy}
                      accessibilityLabel={`Open ${merchantName}`}
                      onPress={() => {
                        turnTo(merchantId);
                        setOpened(opened + 1);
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
        <Work key={opened} gap={3}>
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
            reason={form.field('reason')}
          />
          {merchant.canRead && (
            <DeskRead
              of={read}
              compact
              errorTitle="Could not load permissions. Check access and try again."
              loading="Loading permissions…"
            >
              {({ merchantName, verticals }) => (
                <Stack gap={3}>
                  {!given && <ThemedText variant="subheading">{merchantName}</ThemedText>}
                  {verticals?.map((entitlement) => {
                    const key = roleEditKey(id, entitlement);
                    // Without the version, which a decision changes.
                    const about = `${id} ${entitlement.vertical}`;
                    const decide = act.with({
                      form,
                      of: { id: about, name: merchantName },
                      restsOn: entitlementOf(entitlement.vertical),
                    });
                    return (
                      <EntitlementCard
                        key={entitlement.vertical}
                        of={entitlement}
                        editedRoles={roleEdit?.key === key ? roleEdit.roles : undefined}
                        onEditRoles={(roles) => setRoleEdit({ key, roles })}
                        explained={reason.trim() !== ''}
                        busy={act.busy}
                        outcome={<Outcome of={act} about={about} />}
                        onDecide={(decision) =>
                          decide.run({
                            send: () => decideEntitlement(id, { ...decision, reason }),
                            done: `The decision is saved: ${lowerCode(decision.status)}.`,
                          })
                        }
                      />
                    );
                  })}
                </Stack>
              )}
            </DeskRead>
          )}
        </Work>
      </Section>
    </Card>
  );
}

/** What was opened from the list above, which may be longer than the screen. */
function OpenedWork(props: StackProps) {
  const top = useOpenedInSight();
  useFocusPlace(top, 'opened');
  return (
    <View ref={top}>
      <Stack {...props} />
    </View>
  );
}
