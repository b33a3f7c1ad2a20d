import { Badge, Button, Row, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { C2cUncollectedCase } from '../../../api/personalSales/personalSales';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { uncollectedCase } from '../queries';
import { UncollectedDetail } from './UncollectedDetail';
import { datesLine, stateLabel, troublesOf } from './uncollectedWords';
import { useFinancialRecord } from './useFinancialRecord';

/** A parcel that waits for its buyer, or goes back because nobody came. */
export function UncollectedCase({ of: one }: { of: C2cUncollectedCase }) {
  const [open, setOpen] = useState(false);
  // Closing the details keeps it.
  const record = useFinancialRecord();
  return (
    <>
      <Stack gap={1}>
        <ThemedText variant="subheading">
          {joined(one.order_number || 'Order', stateLabel(one.state))}
        </ThemedText>
        <ThemedText tone="muted">{datesLine(one)}</ThemedText>
        <Row wrap gap={2}>
          {troublesOf(one).map((trouble) => (
            <Badge key={trouble} tone="warning">
              {trouble}
            </Badge>
          ))}
        </Row>
        {one.last_error && <ThemedText variant="bodySmall">{one.last_error}</ThemedText>}
      </Stack>
      <Button variant="secondary" size="sm" onPress={() => setOpen(!open)}>
        {open ? 'Close' : 'Open details'}
      </Button>
      {open && <Details of={one} record={record} />}
    </>
  );
}

interface DetailsProps {
  of: C2cUncollectedCase;
  record: ReturnType<typeof useFinancialRecord>;
}

const Details = ({ of: one, record }: DetailsProps) => (
  <DeskRead
    of={useRead(uncollectedCase(one.case_id))}
    skeleton="detail"
    errorTitle="Couldn't load the details"
  >
    {(detail) => <UncollectedDetail of={one} detail={detail} record={record} />}
  </DeskRead>
);
