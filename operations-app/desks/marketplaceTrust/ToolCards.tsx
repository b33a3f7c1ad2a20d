import { Stack } from '@vemora/ui';
import { Data } from '../../desk-kit/record/Data';
import { ToolCard, type ToolCardData } from '../../desk-kit/tools/ToolCard';
import type { Kinds, ToolRow } from '../../desk-kit/tools/tool';
import { useTools } from '../../desk-kit/tools/useTools';
import type { Families } from '../../desk-kit/write/refreshFamilies';

/** A section that is only cards of fields and buttons. */
export interface ToolSection {
  key: string;
  label: string;
  cards: readonly ToolCardData[];
  /** What its fields must be. */
  kinds?: Kinds;
  /** What belongs to one sending, such as a reason: another id must not get it too. */
  once?: readonly string[];
  /** What its writes make stale. */
  refresh: Families;
}

interface Props {
  /** Begins the test id of every field. */
  ids: string;
  sections: readonly ToolSection[];
  tab: string;
}

/** The section of a tab, or nothing for the tabs of other modules. */
export function ToolCards({ ids, sections, tab }: Props) {
  const section = sections.find(({ key }) => key === tab);
  return section ? <Cards key={tab} ids={ids} section={section} /> : null;
}

const looksUp = ({ actions }: ToolRow) => actions.some(({ show }) => show);

function Cards({ ids, section }: { ids: string; section: ToolSection }) {
  const { cards, kinds, once, refresh } = section;
  const tools = useTools({ ids, kinds, once, refresh });
  return (
    <Stack>
      {cards.map((card) => (
        <ToolCard
          key={card.title}
          of={tools}
          {...card}
          under={(row) => looksUp(row) && !!tools.result && <Data value={tools.result} />}
        />
      ))}
    </Stack>
  );
}
