import { Badge, Button, type Link } from '@vemora/ui';
import type { PartnerKind, PartnerRow } from '../../../api/partners/partners';
import { KeepsRoom } from '../../../desk-kit/layout/KeepsRoom';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import type { Paging } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { partnerStateLabel } from '../../../desk-kit/trade/partners';
import type { OpenPartner } from '../openPartner';
import { partnerTone } from '../partnerWords';
import { partnerPage } from '../queries';
import type { PartnerChoice } from './partnerKinds';
import { partnerLine, rowState } from './partnerLine';

interface Props {
  kind: PartnerKind;
  choice: PartnerChoice;
  paging: Paging;
  linkTo: (partner: OpenPartner) => Link;
}

/** One page of the partners that match. */
export function PartnerList({ kind, choice, paging, linkTo }: Props) {
  const read = useRead(partnerPage(kind, choice, paging.page));
  return (
    <KeepsRoom away={read.isFetching}>
      <DeskRead of={read} compact errorTitle="Could not load partners.">
        {({ rows, total, page_size: pageSize, window_days: windowDays }) => (
          <RecordList
            of={rows}
            rowKey="id"
            empty={{ icon: 'users', title: 'No partners match.' }}
            pager={{
              of: paging,
              total,
              pageSize,
              disabled: read.isPlaceholderData,
              stepsBack: !read.isPlaceholderData,
              hides: 'on a single page',
            }}
          >
            {(row) => {
              const partner = { kind, id: row.id, nodeType: row.node_type };
              return (
                <ListEntry>
                  <RecordLine
                    title={row.name}
                    mark={<States kind={kind} of={row} />}
                    lines={[partnerLine(kind, row, windowDays)]}
                    actions={
                      <Button
                        variant="secondary"
                        size="sm"
                        accessibilityLabel={`Open ${row.name}`}
                        {...linkTo(partner)}
                      >
                        Open
                      </Button>
                    }
                  />
                </ListEntry>
              );
            }}
          </RecordList>
        )}
      </DeskRead>
    </KeepsRoom>
  );
}

function States({ kind, of: row }: { kind: PartnerKind; of: PartnerRow }) {
  const { availability, open_risk_signals: signals = 0 } = row;
  const { code, label } = rowState(kind, row);
  return (
    <>
      <Badge tone={partnerTone(code)}>{label}</Badge>
      {availability && (
        <Badge tone={partnerTone(availability)}>
          {kind === 'riders' ? partnerStateLabel(availability) : availability}
        </Badge>
      )}
      {signals > 0 && <Badge>{`${signals} risk signal(s)`}</Badge>}
    </>
  );
}
