import {
  Button,
  formatDateTime,
  Grid,
  Row,
  Select,
  SendOnEnter,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import type { BdpRecord } from '../../../api/inviteEarn/inviteEarn';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Pager } from '../../../desk-kit/read/Pager';
import type { Queue } from '../../../desk-kit/read/useQueue';
import { plainPhone } from '../../../desk-kit/typedValues';
import { BDP_STATES, bdpStatusLabel } from './bdpRules';

export const PAGE_SIZE = 50;

interface Props {
  /** One more than a page holds where there is another page. */
  of: readonly BdpRecord[];
  status: string;
  queue: Queue<NonNullable<AppStackParams['InviteEarn']>>;
  /** What stands in the search field; it is kept further up, because the list goes at every reading. */
  typed: string;
  onType: (text: string) => void;
  onRefresh: () => void;
}

export function BdpList(props: Props) {
  const { of: found, status, queue, typed, onType, onRefresh } = props;
  const find = () => queue.filter({ q: plainPhone(typed) || undefined });
  const clear = () => {
    onType('');
    queue.filter({ q: undefined });
  };
  return (
    <Stack>
      <SendOnEnter onSend={find}>
        <Grid minColumnWidth={260} maxColumns={2}>
          <Select
            label="Partners"
            options={BDP_STATES}
            value={status}
            onValueChange={(next) => queue.filter({ status: next })}
          />
          <TextInput
            label="Name or full phone number"
            maxLength={120}
            value={typed}
            onChangeText={onType}
          />
        </Grid>
      </SendOnEnter>
      <Row wrap gap={2}>
        <Button onPress={find}>Find partner</Button>
        {queue.params.q && (
          <Button variant="secondary" onPress={clear}>
            Clear search
          </Button>
        )}
        <Button variant="secondary" onPress={onRefresh}>
          Refresh
        </Button>
      </Row>
      <RecordList
        of={found.slice(0, PAGE_SIZE)}
        rowKey="bdpId"
        empty={{ icon: 'user-plus', title: 'No partners match.' }}
      >
        {(partner) => (
          <ListEntry>
            <RecordLine
              title={partner.fullName}
              mark={<ThemedText tone="muted">{bdpStatusLabel(partner.status)}</ThemedText>}
              lines={[`Applied ${formatDateTime(partner.appliedAt)}`]}
              actions={
                <Button variant="secondary" size="sm" {...queue.row(partner.bdpId)}>
                  Open partner
                </Button>
              }
            />
          </ListEntry>
        )}
      </RecordList>
      <Pager of={queue} pageSize={PAGE_SIZE + 1} rows={found.length} />
    </Stack>
  );
}
