import { ChoiceButtons, Section, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { SalesChannel } from '../../../api/catalogue/catalogue';
import type { CategoryDetail } from '../../../api/catalogue/catalogueRules';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, orDash } from '../../../desk-kit/words';
import { CHANNELS } from '../categoryWords';
import { categoryDetails } from '../queries';
import { DetailForm } from './DetailForm';

const detailLine = ({ label, data_type, options, ...detail }: CategoryDetail) => {
  const choices = options?.length ? `: ${options.join(' / ')}` : '';
  return joined(
    `${label} (${data_type.toLowerCase()}${choices})`,
    detail.required && 'required',
    detail.channels.join(' '),
    detail.own ? 'set here' : `from ${orDash(detail.inherited_from)}`,
  );
};

/** What sellers are asked about a listing in a category. */
export function NodeAttributes({ nodeId }: { nodeId: string }) {
  const [channel, setChannel] = useState<SalesChannel>('B2C');
  const details = useRead(categoryDetails(nodeId, channel));
  return (
    <Section title="Details a listing here is asked">
      <ChoiceButtons
        label="Details asked in"
        options={CHANNELS}
        value={channel}
        onValueChange={setChannel}
      />
      <DeskRead of={details} compact errorTitle="Couldn't load the details">
        {({ attributes }) => (
          <Stack gap={1}>
            <RecordList
              plain
              of={attributes}
              rowKey="attribute_id"
              empty={`No details are asked in ${channel} yet.`}
            >
              {(detail) => <ThemedText variant="bodySmall">{detailLine(detail)}</ThemedText>}
            </RecordList>
          </Stack>
        )}
      </DeskRead>
      <DetailForm nodeId={nodeId} />
    </Section>
  );
}
