import type { DataTag, QueryKey } from '@tanstack/react-query';
import { Badge, Button, Row, Stack, Table, type TableColumn, Text } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { OpenedInSight } from '../../../desk-kit/layout/OpenedInSight';
import { useListAbove } from '../../../desk-kit/layout/useListAbove';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import type { ReadFamily } from '../../../desk-kit/read/readFamilies';
import type { Read } from '../../../desk-kit/read/useRead';
import { useNewest } from '../../../desk-kit/typing/useNewest';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { SettlementCadencePanel } from '../payouts/SettlementCadencePanel';
import type { PartyType } from '../queries';

interface Account {
  id: string;
  active: boolean;
  version: number;
}

type Change = (id: string, expectedVersion: number) => Promise<unknown>;

interface Props<Kind extends Account> {
  of: Read<Kind[]>;
  read: { queryKey: DataTag<QueryKey, Kind[], Error> };
  family: ReadFamily;
  partyType: PartyType;
  nameOf: (account: Kind) => string;
  /** The name's column, those between the payouts and the state, and those after it. */
  columns: Record<'first' | 'middle' | 'last', TableColumn<Kind>[]>;
  suspend: Change;
  reactivate: Change;
  /** What is asked before a suspension; the effect follows the name. */
  words: { title: string; effect: string };
}

/** The accounts of one kind: suspended, reactivated, and what they were paid. */
export function AccountList<Kind extends Account>({
  of,
  read,
  family,
  partyType,
  nameOf,
  columns,
  words,
  ...changes
}: Props<Kind>) {
  const { params, linkTo } = usePlace('Accounts');
  const paid = of.data?.find(({ id }) => id === params.paidId);
  useListAbove(params.paidId);
  const refresh = [family];
  const suspend = useDecision({
    read,
    see: (accounts, { id }: { id: string; name: string }) => {
      const account = accounts.find((one) => one.id === id);
      return account && { version: account.version, active: account.active };
    },
    send: ({ choice, seen }) => changes.suspend(choice.id, seen.version),
    done: null,
    failed: 'Could not suspend.',
    closes: 'succeeded',
    refresh,
    of: ({ choice }) => choice,
  });
  const reactivate = useWrite({
    send: ({ id, version }: Kind) => changes.reactivate(id, version),
    done: null,
    failed: 'Could not reactivate.',
    refresh,
    refreshAlways: true,
    of: (account) => ({ id: account.id, name: nameOf(account) }),
  });
  // A thousand rows may stand there: opening and closing the dialog changes nothing that they take.
  const onSuspend = useNewest(suspend.open);
  const onReactivate = useNewest(reactivate.run);
  const outcomes = [{ outcome: suspend.outcome }, { outcome: reactivate.outcome }];
  const shown: TableColumn<Kind>[] = [
    ...columns.first,
    {
      key: 'payouts',
      header: 'Payouts',
      render: (account) => (
        <Button
          variant="secondary"
          size="sm"
          accessibilityLabel={`Payouts of ${nameOf(account)}`}
          {...linkTo({ paidId: account.id })}
        >
          Payouts
        </Button>
      ),
    },
    ...columns.middle,
    {
      key: 'active',
      header: 'Active',
      render: ({ active }) => (
        <Badge tone={active ? 'healthy' : 'alert'}>{active ? 'active' : 'inactive'}</Badge>
      ),
    },
    ...columns.last,
    {
      key: 'change',
      header: '',
      render: (account, inCard) => {
        const { id, active } = account;
        const name = nameOf(account);
        return (
          <Row wrap gap={2} justify={inCard ? 'flex-end' : undefined}>
            {active ? (
              <Button
                variant="secondary"
                size="sm"
                accessibilityLabel={`Suspend ${name}`}
                disabled={suspend.busy}
                onPress={() => onSuspend({ id, name })}
              >
                Suspend
              </Button>
            ) : (
              <Button
                variant="secondary"
                size="sm"
                accessibilityLabel={`Reactivate ${name}`}
                disabled={reactivate.busy}
                onPress={() => onReactivate(account)}
              >
                Reactivate
              </Button>
            )}
            <Outcome of={outcomes} about={id} />
          </Row>
        );
      },
    },
  ];
  return (
    <Stack gap={3}>
      <DeskRead of={of} errorTitle="Couldn't load accounts">
        {(accounts) => <Table columns={shown} rows={accounts} rowKey={({ id }) => id} />}
      </DeskRead>
      {paid && (
        <OpenedInSight key={paid.id}>
          <SettlementCadencePanel partyType={partyType} partyId={paid.id} label={nameOf(paid)} />
        </OpenedInSight>
      )}
      <DecisionDialog
        of={suspend}
        words={({ name }) => ({
          title: words.title,
          body: (
            <Text>
              <Text style={styles.name}>{name}</Text>
              {` ${words.effect}`}
            </Text>
          ),
          confirmLabel: 'Suspend',
          confirmVariant: 'danger',
        })}
      />
    </Stack>
  );
}

const styles = StyleSheet.create({ name: { fontWeight: '700' } });
