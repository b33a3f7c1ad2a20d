import { Badge, Card, Row, Section, Stack } from '@vemora/ui';
import type { ComponentProps } from 'react';
import type { LegEligibility } from '../../../api/stations/vehicleEligibility';
import { Note } from '../../../desk-kit/layout/Note';
import { ClassSetting } from './ClassSetting';
import { classLine, legLabel, legLine } from './eligibilityWords';

interface Props extends Pick<ComponentProps<typeof ClassSetting>, 'cityId' | 'reason' | 'save'> {
  leg: LegEligibility;
  mayChange: boolean;
}

/** The vehicles for one kind of delivery leg. */
export const LegCard = ({ leg, mayChange, ...setting }: Props) => (
  <Card>
    <Section title={legLabel(leg.legKind)} description={legLine(leg)}>
      {mayChange ? (
        <Stack gap={2}>
          {leg.classes.map((one) => (
            <ClassSetting key={one.vehicleClass} of={one} legKind={leg.legKind} {...setting} />
          ))}
          {!setting.reason.enough && <Note>Write the reason at the top first.</Note>}
        </Stack>
      ) : (
        <Row wrap gap={2}>
          {leg.classes.map((one) => (
            <Badge key={one.vehicleClass} tone={one.enabled ? 'success' : 'neutral'}>
              {classLine(one, setting.cityId)}
            </Badge>
          ))}
        </Row>
      )}
    </Section>
  </Card>
);
