import { useQuery } from '@tanstack/react-query';
import { ChoiceButtons, Section, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { SalesChannel } from '../../../api/catalogue/catalogue';
import type { CategoryDetail } from '../../../api/catalogue/catalogueRules';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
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
  const details = useQuery(categoryDetails(nodeId, channel));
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
            {attributes.map((detail) => (
              <ThemedText key={detail.attribute_id} variant="bodySmall">
                {detailLine(detail)}
              </ThemedText>
            ))}
            {attributes.length === 0 && (
              <ThemedText variant="bodySmall" tone="muted">
                {`No details are asked in ${channel} yet.`}
              </ThemedText>
            )}
          </Stack>
        )}
      </DeskRead>
      <DetailForm nodeId={nodeId} />
    </Section>
  );
}
