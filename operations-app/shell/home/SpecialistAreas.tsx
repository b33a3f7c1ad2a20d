import { ListGroup, ListRow, Section, ThemedText } from '@vemora/ui';
import { useAppNavigation } from '../../desk-kit/navigation';
import type { SpecialistArea } from './specialists';

/** The specialist trade areas, each a group of its own. */
export function SpecialistAreas({ areas }: { areas: SpecialistArea[] }) {
  const { linkOnTop } = useAppNavigation();
  if (areas.length === 0) return null;
  return (
    <Section title="Specialist commerce">
      {areas.map((area) => (
        <ListGroup key={area.key} title={area.title}>
          {area.actions.map((action) => (
            <ListRow
              key={action.label}
              title={action.label}
              subtitle={
                // An element, because a text would be cut after two lines.
                <ThemedText variant="bodySmall" tone="muted">
                  {area.description}
                </ThemedText>
              }
              icon="package"
              {...linkOnTop(action.screen, action.params)}
            />
          ))}
        </ListGroup>
      ))}
    </Section>
  );
}
