import { Button, Row, Stack, ThemedText } from '@vemora/ui';
import { BackButton } from '../../../desk-kit/layout/BackButton';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { usePlace } from '../../../desk-kit/place/usePlace';
import type { WholesaleAccess } from '../wholesaleAccess';
import { deliveryViews } from './deliveryViews';

const UNFILTERED = { status: undefined, q: undefined };

/** Late deliveries of wholesalers, and what all deliveries rest on. */
export function WholesaleDeliveryPanel({ access }: { access: WholesaleAccess }) {
  const { params, change, linkTo } = usePlace('Wholesale');
  const views = deliveryViews(access);
  const open = views.find(({ key }) => key === params.view);
  usePageTitle({ record: open?.label });
  if (!open) {
    return (
      <Row wrap gap={2}>
        {views.map(({ key, label }) => (
          <Button key={key} variant="secondary" {...linkTo({ ...UNFILTERED, view: key })}>
            {label}
          </Button>
        ))}
      </Row>
    );
  }
  return (
    <Stack gap={3}>
      <BackButton onPress={() => change({ ...UNFILTERED, view: undefined })}>
        All delivery work
      </BackButton>
      <ThemedText variant="subheading">{open.label}</ThemedText>
      <ThemedText variant="bodySmall" tone="muted">
        Wholesale delivery rates are managed under Delivery rates (B2B). Wholesale orders do not use
        retail rates.
      </ThemedText>
      {open.content(access)}
    </Stack>
  );
}
