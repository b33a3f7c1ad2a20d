/*
 * Shows what stands in for content that is loading, failed, empty or without a picture. After
 * these come two boundaries, each around a component that throws while rendering. The button at
 * the end comes after both, so it appears just when they have kept the failures to themselves.
 */
import { Button } from '../../src/components/Button';
import { Card } from '../../src/components/Card';
import { Stack } from '../../src/layout/Arrange';
import { Grid } from '../../src/layout/Grid';
import { EmptyState } from '../../src/states/EmptyState';
import { ErrorBoundary } from '../../src/states/ErrorBoundary';
import { LoadError } from '../../src/states/LoadError';
import { LoadingSkeleton } from '../../src/states/LoadingSkeleton';
import { MediaPlaceholder } from '../../src/states/MediaPlaceholder';
import { SectionBoundary } from '../../src/states/SectionBoundary';
import { Example } from '../Example';
import { nothing } from '../samples';

const SHAPES = ['list', 'tiles', 'detail', 'cards'] as const;
/**
 * One error object serves the three LoadErrors and both boundaries.
 */
const FAILURE = new Error('The service did not answer.');
const ACTION = { label: 'New parcel', onPress: nothing };

/**
 * Throws while rendering because React's error boundaries catch that, but not an error from an
 * event handler. It does so on each render, so trying again fails again.
 */
function Broken(): never {
  throw FAILURE;
}

export const States = () => (
  <Stack>
    <Grid minColumnWidth={320}>
      {SHAPES.map((shape) => (
        <Example key={shape} title={`Being read, ${shape}`}>
          <LoadingSkeleton shape={shape} rows={3} />
        </Example>
      ))}
    </Grid>
    <LoadError error={FAILURE} onRetry={nothing} />
    <LoadError error={FAILURE} onRetry={nothing} compact />
    <LoadError error={FAILURE} onRetry={nothing} compact retrying />
    <EmptyState
      icon="package"
      title="No parcels today"
      description="New parcels show here."
      action={ACTION}
    />
    <Card>
      <EmptyState compact tone="alert" title="Nothing could be found" action={ACTION} />
    </Card>
    <MediaPlaceholder />
    <SectionBoundary label="The map">
      <Broken />
    </SectionBoundary>
    <ErrorBoundary onHome={nothing}>
      <Broken />
    </ErrorBoundary>
    <Button onPress={nothing}>What follows still works</Button>
  </Stack>
);
