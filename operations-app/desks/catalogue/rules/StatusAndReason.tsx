import { Badge, Button, Row, Stack, TextInput, type Tone } from '@vemora/ui';
import { type CatalogueNode, setNodeStatus } from '../../../api/catalogue/catalogue';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { TREE_READS } from '../queries';

interface State {
  label: string;
  tone: Tone;
  /** What the button makes of it; an archived category comes back by another way. */
  next?: { label: string; status: 'ACTIVE' | 'DRAFT' };
}

const PUBLISH = { label: 'Publish', status: 'ACTIVE' } as const;

const STATES: Record<CatalogueNode['status'], State> = {
  ACTIVE: {
    label: 'Published',
    tone: 'success',
    next: { label: 'Back to draft', status: 'DRAFT' },
  },
  DRAFT: { label: 'Draft', tone: 'info', next: PUBLISH },
  HIDDEN: { label: 'Hidden', tone: 'warning', next: PUBLISH },
  ARCHIVED: { label: 'Archived', tone: 'warning' },
};

/** Publishes a category or takes it back, with a reason that its history keeps. */
export function StatusAndReason({ node: { id, status, version } }: { node: CatalogueNode }) {
  const form = useForm({ reason: '' }, { of: id, once: true });
  const change = useWrite({
    form,
    send: (next: 'ACTIVE' | 'DRAFT') =>
      setNodeStatus(id, { status: next, version, reason: form.values.reason }),
    done: (_, next) =>
      next === 'ACTIVE' ? 'The category is published.' : 'The category is a draft again.',
    refresh: TREE_READS,
    refreshAlways: true,
  });
  const { label, tone, next } = STATES[status];
  return (
    <Stack gap={3}>
      <TextInput label="Reason for the change (kept in the history)" {...form.field('reason')} />
      <Row wrap gap={2}>
        <Badge tone={tone}>{label}</Badge>
        {next && (
          <Button size="sm" variant="secondary" onPress={() => change.run(next.status)}>
            {next.label}
          </Button>
        )}
        <Outcome of={change} />
      </Row>
    </Stack>
  );
}
