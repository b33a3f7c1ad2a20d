import { Card, formatDateTime, Stack, ThemedText } from '@vemora/ui';
import type { RecruitmentOffer } from '../../../api/recruitment/recruitmentRecords';
import { joined, lowerCode } from '../../../desk-kit/words';

export const OfferCard = ({ of }: { of: RecruitmentOffer }) => (
  <Card elevation="flat">
    <Stack gap={2}>
      <ThemedText variant="subheading">
        {joined(`Offer version ${of.versionNo}`, lowerCode(of.status))}
      </ThemedText>
      <ThemedText>
        {joined(
          `Position: ${of.jobTitle}`,
          of.startDate && `start ${of.startDate.slice(0, 10)}`,
          of.compensation,
        )}
      </ThemedText>
      {!!of.terms && <ThemedText>{of.terms}</ThemedText>}
      <ThemedText variant="bodySmall" tone="muted">
        {joined(
          `Prepared by ${of.createdBy || 'a worker'} on ${formatDateTime(of.createdAt)}`,
          of.issuedAt && `sent ${formatDateTime(of.issuedAt)}`,
        )}
      </ThemedText>
    </Stack>
  </Card>
);
