import { Badge, Button } from '@vemora/ui';
import type { WardZone } from '../../../api/geography/geography';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { BoundaryEditor } from './BoundaryEditor';
import { RestrictionEditor } from './RestrictionEditor';
import { RestrictionLine } from './RestrictionLine';
import type { ZoneWork } from './useZoneWork';
import { wardLines } from './zoneWords';

interface Props {
  ward: WardZone;
  work: ZoneWork;
}

/** A ward as a delivery area: what it lacks, its boundary and its restrictions. */
export function WardEntry({ ward, work }: Props) {
  const { ward_id: wardId, name, gaps, restrictions, boundary_version: version } = ward;
  const open =
    work.open && 'wardId' in work.open && work.open.wardId === wardId ? work.open : undefined;
  return (
    <ListEntry>
      <RecordLine
        title={name}
        mark={
          <Badge tone={gaps.length ? 'alert' : 'healthy'}>{gaps.length ? 'Gaps' : 'Covered'}</Badge>
        }
        lines={wardLines(ward)}
        actions={
          <>
            <Button
              variant="secondary"
              size="sm"
              disabled={work.held || open?.mode === 'boundary'}
              onPress={() => work.begin({ mode: 'boundary', wardId, version: version ?? 0 })}
            >
              {version ? 'Edit boundary' : 'Draw boundary'}
            </Button>
            <Button
              variant="secondary"
              size="sm"
              disabled={work.held || open?.mode === 'restrict'}
              onPress={() => work.begin({ mode: 'restrict', wardId })}
            >
              Restrict zone
            </Button>
          </>
        }
      />
      {restrictions.map((restriction) => (
        <RestrictionLine key={restriction.restriction_id} of={restriction} work={work} />
      ))}
      {open?.mode === 'boundary' && (
        <BoundaryEditor ward={ward} version={open.version} work={work} />
      )}
      {open?.mode === 'restrict' && <RestrictionEditor wardId={wardId} work={work} />}
      {/* What went through closes its editor. */}
      {!work.open && <Outcome of={[work.change, work.restrict]} about={wardId} />}
    </ListEntry>
  );
}
