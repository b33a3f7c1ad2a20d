import { Grid, InlineAlert } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { itemClasses } from '../queries';
import { mayEditItemClasses, useIntercityRight } from '../useIntercityRight';
import { CategoryClasses } from './CategoryClasses';
import { ItemClassCard } from './ItemClassCard';

/** Which vehicles may carry what between cities. */
export function ItemClasses() {
  const right = useIntercityRight(mayEditItemClasses);
  return (
    <DeskRead of={useRead(itemClasses)} compact errorTitle="Couldn't load item classes">
      {({ classes, vehicleClasses, categories }) => (
        <>
          {!right.shown && (
            <InlineAlert>
              Item classes are set by a country-level worker with the Policies desk.
            </InlineAlert>
          )}
          <Grid minColumnWidth={340} maxColumns={3}>
            {classes.map((one) => (
              <ItemClassCard
                key={one.classId}
                of={one}
                vehicleClasses={vehicleClasses}
                right={right}
              />
            ))}
            {right.shown && (
              <ItemClassCard key="new" vehicleClasses={vehicleClasses} right={right} />
            )}
          </Grid>
          <CategoryClasses categories={categories} classes={classes} right={right} />
        </>
      )}
    </DeskRead>
  );
}
