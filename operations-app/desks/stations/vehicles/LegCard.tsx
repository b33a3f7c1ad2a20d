import { Badge, Card, Row, Section, Stack } from '@vemora/ui';
import type { ClassEligibility, LegEligibility } from '../../../api/stations/vehicleEligibility';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import type { WriteOutcome } from '../../../desk-kit/outcome/outcome';
import { type ClassChange, ClassSetting } from './ClassSetting';
import { classLine, legLabel, legLine } from './eligibilityWords';

interface Props {
  leg: LegEligibility;
  /** Empty for the national defaults. */
  cityId: string;
  mayChange: boolean;
  disabled: boolean;
  onSave: (change: ClassChange, form: SentForm) => unknown;
  toldAt: (one: ClassEligibility) => WriteOutcome | undefined;
}

/** The vehicles for one kind of delivery leg. */
export const LegCard = ({ leg, cityId, mayChange, disabled, onSave, toldAt }: Props) => (
  <Card>
    <Section title={legLabel(leg.legKind)} description={legLine(leg)}>
      {mayChange ? (
        <Stack gap={2}>
          {leg.classes.map((one) => (
            <ClassSetting
              key={one.vehicleClass}
              of={one}
              cityId={cityId}
              disabled={disabled}
              onSave={onSave}
              told={toldAt(one)}
            />
          ))}
        </Stack>
      ) : (
        <Row wrap gap={2}>
          {leg.classes.map((one) => (
            <Badge key={one.vehicleClass} tone={one.enabled ? 'success' : 'neutral'}>
              {classLine(one, cityId)}
            </Badge>
          ))}
        </Row>
      )}
    </Section>
  </Card>
);
