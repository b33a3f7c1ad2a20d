import { Card } from '../../../components/Card';
import { ThemedText } from '../../../components/Text';
import { Stack } from '../../../layout/Arrange';
import { toggled } from '../../form/formValues';
import { codesOf } from '../draft/draft';
import { HEALTH_BUSINESS_TYPES, healthBusinessTypes } from '../draft/health';
import type { Registration } from '../useRegistration';
import { ToggleButton } from './ToggleButton';

/** How the applicant describes a health business, if they want to. */
export function HealthTypes({ of: { draft, set } }: { of: Registration }) {
  const chosen = healthBusinessTypes(draft.healthBusinessTypes);
  return (
    <Card testID="merchant-health-business-types">
      <Stack gap={3}>
        <ThemedText variant="subheading">What kind of health business do you have?</ThemedText>
        <ThemedText tone="muted">
          Choose any that fit, or continue. Vemora reviews your business as usual.
        </ThemedText>
        {codesOf(HEALTH_BUSINESS_TYPES).map((type) => (
          <ToggleButton
            key={type}
            label={HEALTH_BUSINESS_TYPES[type]}
            chosen={chosen.includes(type)}
            size="lg"
            block
            onPress={() => set('healthBusinessTypes', toggled(chosen, type))}
            testID={`merchant-health-type-${type}`}
          />
        ))}
        <ThemedText tone="muted">Existing product and licence checks still apply.</ThemedText>
      </Stack>
    </Card>
  );
}
