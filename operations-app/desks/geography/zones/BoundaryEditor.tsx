import {
  Button,
  InlineAlert,
  MapboxMap,
  mapsAvailable,
  PlacePicker,
  type PlacePoint,
  Row,
  SendOnEnter,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import { saveWardBoundary, type WardZone } from '../../../api/geography/geography';
import { atLeast } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import {
  type BoundaryPreview,
  draftOf,
  draftPieces,
  parseBoundaryDraft,
  pointsToDraw,
  sameBoundaryPreview,
  withoutLastPoint,
  withPoint,
} from './boundaryDraft';
import type { ZoneWork } from './useZoneWork';
import { impactLine } from './zoneWords';

interface Props {
  ward: WardZone;
  /** Of the stored boundary when the drawing began. */
  version: number;
  work: ZoneWork;
}

/** Draws a ward's boundary, on the map or by numbers. What it takes in must be seen before it is saved. */
export function BoundaryEditor({ ward, version, work }: Props) {
  const { ward_id: wardId, boundary } = ward;
  const [stored] = useState(() => draftOf(boundary));
  const form = useForm(
    { draft: stored, reason: '' },
    { of: { id: wardId, name: ward.name }, kinds: { reason: atLeast(5) } },
  );
  const { draft } = form.values;
  const [preview, setPreview] = useState<BoundaryPreview>();
  const [picked, setPicked] = useState<PlacePoint | null>(null);
  // Without a map the numbers are the only way.
  const [byNumbers, setByNumbers] = useState(!mapsAvailable());

  const changeDraft = (next: string) => {
    form.set({ draft: next });
    setPreview(undefined);
  };
  const addPoint = () => {
    if (!picked) return;
    changeDraft(withPoint(draft, picked));
    setPicked(null);
  };
  const showImpact = async () => {
    const seen = await work.preview.run({ wardId, draft });
    if (seen) setPreview({ wardId, version, draft, impact: seen.answer });
  };
  const save = async () => {
    const saved = await work.change.with({ form }).run({
      send: () =>
        saveWardBoundary(wardId, {
          boundary: parseBoundaryDraft(draft),
          expectedVersion: version,
          reason: form.toSend('reason'),
        }),
      done: 'Boundary saved.',
    });
    if (saved) work.close();
  };

  const isCurrent = sameBoundaryPreview(preview, wardId, version, draft);
  const movedOn = (ward.boundary_version ?? 0) !== version;
  const canSave = isCurrent && !preview.impact.truncated && form.complete && !movedOn && !work.held;
  return (
    <SendOnEnter onSend={canSave ? save : undefined}>
      <ThemedText>
        Choose points around the edge of the area, in order. Add at least three points. Check the
        area before saving.
      </ThemedText>
      <DrawnArea points={pointsToDraw(draft)} />
      <ThemedText variant="label">{`${draftPieces(draft).length} points added`}</ThemedText>
      <PlacePicker
        value={picked}
        path={pointsToDraw(draft)}
        onChange={({ latitude, longitude }) => setPicked({ latitude, longitude })}
        disabled={work.busy}
        selectedLabel="Place selected, not added yet"
      />
      <Button block disabled={work.busy || !picked} onPress={addPoint}>
        Add point to area
      </Button>
      <Row wrap gap={2}>
        <Button
          variant="secondary"
          size="sm"
          disabled={work.busy || !draft.trim()}
          onPress={() => changeDraft(withoutLastPoint(draft))}
        >
          Remove last point
        </Button>
        <Button
          variant="secondary"
          size="sm"
          disabled={work.busy}
          onPress={() => setByNumbers(!byNumbers)}
        >
          {byNumbers ? 'Hide coordinates' : 'Advanced: edit coordinates'}
        </Button>
      </Row>
      {byNumbers && (
        <TextInput
          label="Coordinates"
          placeholder="0.312, 32.581; 0.315, 32.590; 0.305, 32.588"
          multiline
          {...form.field('draft')}
          onChangeText={changeDraft}
        />
      )}
      <TextInput label="Reason (at least 5 characters)" {...form.field('reason')} />
      {isCurrent && (
        <>
          <ThemedText variant="bodySmall" tone="muted">
            {impactLine(preview.impact)}
          </ThemedText>
          {preview.impact.truncated && (
            <InlineAlert tone="alert">
              The preview is incomplete (more than 5,000 mapped merchants). Review the area before
              continuing.
            </InlineAlert>
          )}
          {preview.impact.other_wards_limited && (
            <InlineAlert>Only merchants in your authorised wards are included.</InlineAlert>
          )}
        </>
      )}
      {movedOn && !work.busy && (
        <InlineAlert tone="alert">
          This ward's boundary has been saved again meanwhile. Close this and open it again to see
          it.
        </InlineAlert>
      )}
      <Row wrap gap={2}>
        <Button variant="secondary" disabled={work.held} onPress={showImpact}>
          Preview impact
        </Button>
        <Button disabled={!canSave} onPress={save}>
          Save boundary
        </Button>
        <Button variant="secondary" disabled={work.busy} onPress={work.giveUp}>
          Close
        </Button>
        <Outcome of={[work.preview, work.change]} />
      </Row>
    </SendOnEnter>
  );
}

/** The area as it stands so far, closed from its last point to its first. */
function DrawnArea({ points }: { points: readonly PlacePoint[] }) {
  const [first] = points;
  if (!first || !mapsAvailable()) return null;
  return (
    <MapboxMap
      path={[...points, first]}
      accessibilityLabel="The area as it is drawn"
      height={280}
    />
  );
}
