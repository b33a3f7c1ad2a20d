import { useQuery } from '@tanstack/react-query';
import { Badge, Button, EmptyState, type Link, ListGroup } from '@vemora/ui';
import type { PartnerKind, PartnerRow } from '../../../api/partners/partners';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { Pager } from '../../../desk-kit/read/Pager';
import type { Paging } from '../../../desk-kit/read/useQueue';
import { partnerStateLabel } from '../../../desk-kit/trade/partners';
import { type OpenPartner, partnerKey } from '../openPartner';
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
  const read = useQuery(partnerPage(kind, choice, paging.page));
  return (
    <DeskRead of={read} afterFailure="goes" compact errorTitle="Could not load partners.">
      {({ rows, total, page_size: pageSize, window_days: windowDays }) => (
        <>
          {rows.length === 0 && <EmptyState compact icon="users" title="No partners match." />}
          <ListGroup>
            {rows.map((row) => {
              const partner = { kind, id: row.id, nodeType: row.node_type };
              return (
                <ListEntry key={partnerKey(partner)}>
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
            })}
          </ListGroup>
          {(total > pageSize || paging.page > 1) && (
            <Pager
              of={paging}
              total={total}
              pageSize={pageSize}
              disabled={read.isPlaceholderData}
              stepsBack={!read.isPlaceholderData}
            />
          )}
        </>
      )}
    </DeskRead>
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
