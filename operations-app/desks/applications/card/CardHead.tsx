import { useQuery } from '@tanstack/react-query';
import { Badge, Row, Stack, ThemedText, type Tone } from '@vemora/ui';
import { healthApplication } from '../../../desk-kit/trade/healthCategories';
import {
  APPLICATION_KIND_LABELS,
  applicationStatusLabel,
  isRestaurantOnly,
} from '../applicationWords';
import { applicationCities } from '../queries';
import type { ApplicationReview } from './useApplicationReview';

const OWNERSHIP: Readonly<Record<string, string>> = {
  INDIVIDUAL: 'Individual',
  BUSINESS: 'Business',
};

const STATUS_TONE: Readonly<Record<string, Tone>> = { APPROVED: 'healthy', REJECTED: 'alert' };

/** Who applies for what, and where. */
export function CardHead({ of: { application, data } }: { of: ApplicationReview }) {
  const { kind, name, ownership_type, application_status, phone_masked, city_id } = application;
  const cities = useQuery(applicationCities);
  const kindLabel = isRestaurantOnly(data) ? 'Restaurant' : APPLICATION_KIND_LABELS[kind];
  const city = cities.data?.find((one) => one.city_id === city_id)?.name ?? city_id;
  return (
    <Stack gap={1} style={{ flexShrink: 1, minWidth: 0 }}>
      <Row wrap gap={2}>
        <ThemedText
          variant="heading"
          accessibilityRole="header"
          style={{ flexShrink: 1, minWidth: 0 }}
        >
          {name}
        </ThemedText>
        {kindLabel && <Badge>{kindLabel}</Badge>}
        {healthApplication(data) && <Badge tone="info">Health business</Badge>}
        {ownership_type && <Badge>{OWNERSHIP[ownership_type] ?? 'Ownership unclassified'}</Badge>}
        <Badge tone={STATUS_TONE[application_status]}>
          {applicationStatusLabel(application_status)}
        </Badge>
        {phone_masked && <ThemedText tone="muted">{phone_masked}</ThemedText>}
      </Row>
      <ThemedText variant="bodySmall">
        {`City: ${city || 'not set (visible to platform scope only)'}`}
      </ThemedText>
    </Stack>
  );
}
