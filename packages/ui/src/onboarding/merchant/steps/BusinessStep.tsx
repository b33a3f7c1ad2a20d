import type { ReactNode } from 'react';
import { Button } from '../../../components/Button';
import { ThemedText } from '../../../components/Text';
import { TextInput } from '../../../components/TextInput';
import { Stack } from '../../../layout/Arrange';
import { textField } from '../../form/boundFields';
import { toggled } from '../../form/formValues';
import {
  ACTIVITIES,
  type Activity,
  activityLabel,
  motorsRoleLabels,
  propertyRoleLabels,
} from '../draft/activities';
import { activitiesOf, motorsRolesOf, propertyRolesOf } from '../draft/draft';
import { HEALTH_REGISTRATION_ROOT } from '../draft/health';
import { PROBLEM } from '../draft/problems';
import { chosenCategories, withActivity, withChosen } from '../edits';
import type { StepProps } from '../useRegistration';
import { ACTIVITY_CHOICES, MOTORS_ROLES, PROPERTY_ROLES } from './businessChoices';
import { HealthTypes } from './HealthTypes';
import { Names } from './Names';
import { Problem } from './Problem';
import { Roles } from './Roles';
import { DescribedToggle, ToggleButton } from './ToggleButton';

/** What the business does, and who it is. */
export function BusinessStep({ registration, options }: StepProps) {
  const { draft, set, edit, view, show } = registration;
  const activities = activitiesOf(draft);
  const bulk = chosenCategories(draft, 'WHOLESALE');
  const sellsHealthInBulk = bulk.includes(HEALTH_REGISTRATION_ROOT);
  const offersHealthInBulk = options.merchantRegistrationCatalogue?.roots.some(
    ({ id, b2b }) => id === HEALTH_REGISTRATION_ROOT && b2b,
  );

  /** What a chosen activity still asks. */
  const more: Partial<Record<Activity, ReactNode>> = {
    WHOLESALE: offersHealthInBulk && (
      <ToggleButton
        label="I sell medicines or health supplies (optional)"
        chosen={sellsHealthInBulk}
        size="lg"
        block
        onPress={() =>
          edit((now) =>
            withChosen(
              now,
              'WHOLESALE',
              toggled(chosenCategories(now, 'WHOLESALE'), HEALTH_REGISTRATION_ROOT),
              [],
            ),
          )
        }
      />
    ),
    MOTORS: (
      <Roles
        registration={registration}
        title="How do you sell vehicles?"
        name="motors"
        labels={motorsRoleLabels}
        choices={MOTORS_ROLES}
        chosen={motorsRolesOf(draft)}
        problem={PROBLEM.motorsRole}
      />
    ),
    PROPERTY: (
      <Roles
        registration={registration}
        title="How do you sell property?"
        name="property"
        labels={propertyRoleLabels}
        choices={PROPERTY_ROLES}
        chosen={propertyRolesOf(draft)}
        problem={PROBLEM.propertyRole}
      />
    ),
  };

  return (
    <Stack>
      <Problem of={registration} when={(text) => text === PROBLEM.activity}>
        <Stack gap={1}>
          <ThemedText variant="subheading">What does your business do?</ThemedText>
          <ThemedText tone="muted">Choose one or more.</ThemedText>
        </Stack>
        <Stack gap={2}>
          {ACTIVITIES.map((activity) => {
            const chosen = activities.includes(activity);
            return (
              <Stack key={activity} gap={2}>
                <DescribedToggle
                  of={ACTIVITY_CHOICES[activity]}
                  label={activityLabel[activity]}
                  chosen={chosen}
                  minHeight={80}
                  onPress={() => edit((now) => withActivity(now, activity))}
                  testID={`merchant-activity-${activity}`}
                />
                {chosen && more[activity]}
              </Stack>
            );
          })}
        </Stack>
      </Problem>
      <Names registration={registration} options={options} />
      {registration.asksInvitation && !view.invitationOpen && (
        <Button
          size="sm"
          variant="secondary"
          onPress={() => show({ invitationOpen: true })}
          testID="merchant-invitation-expand"
        >
          Have a partner invitation code?
        </Button>
      )}
      {registration.asksInvitation && view.invitationOpen && (
        <TextInput
          label="Partner invitation code (optional)"
          {...textField({ values: draft, set }, 'referralCode')}
          autoCapitalize="characters"
          maxLength={32}
          testID="co-referral"
        />
      )}
      {sellsHealthInBulk && <HealthTypes of={registration} />}
    </Stack>
  );
}
