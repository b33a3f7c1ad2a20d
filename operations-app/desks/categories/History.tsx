import { useQuery } from '@tanstack/react-query';
import { Section, Stack, ThemedText } from '@vemora/ui';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { useRead } from '../../desk-kit/read/useRead';
import { rateHistory } from './queries';
import { versionWords } from './rates';

const MOST = 20;

/** How a category's retail rate has changed: in the chosen city, then in all of them. */
export function History({ categoryId, cityId }: { categoryId: string; cityId: string }) {
  const everywhere = useRead(rateHistory(categoryId));
  const inCity = useQuery(rateHistory(categoryId, cityId));
  return (
    <Section title="Change history">
      <FailedReadNotice of={inCity} compact title="Couldn't load the changes in this city" />
      <DeskRead of={everywhere} compact errorTitle="Couldn't load the change history">
        {(general) => {
          const versions = [...(inCity.data ?? []), ...general].slice(0, MOST);
          return (
            <Stack gap={1}>
              {versions.map((version) => (
                <ThemedText key={version.commission_policy_id} variant="bodySmall" tone="muted">
                  {versionWords(version)}
                </ThemedText>
              ))}
              {versions.length === 0 && inCity.isSuccess && (
                <ThemedText variant="bodySmall" tone="muted">
                  No rate versions yet for this category.
                </ThemedText>
              )}
            </Stack>
          );
        }}
      </DeskRead>
    </Section>
  );
}
