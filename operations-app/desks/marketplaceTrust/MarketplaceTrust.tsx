import { InlineAlert, Screen, Tabs } from '@vemora/ui';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { Trust0154Tab } from '../safetyTools/shared/Trust0154Tab';
import { AREAS, type Area } from './areas';
import { CategoryAttributes } from './own/CategoryAttributes';
import { TOOL_MODULES, type ToolTab } from './toolTabs';

const TOOL_TABS = TOOL_MODULES.flatMap(({ tabs }) => tabs);

const sectionsOf = ({ sections }: Area): ToolTab[] =>
  sections.flatMap((section) => TOOL_TABS.find(({ key }) => key === section) ?? []);

/** The tools that keep trade on the marketplace safe, by area and section. */
export function MarketplaceTrust() {
  const place = usePlace('MarketplaceTrust');
  const { params, change } = place;
  const foodOrderId = params.foodOrderId || undefined;
  const begin = foodOrderId ? 'dispute-cases' : 'merchants';
  const section = TOOL_TABS.find(({ key }) => key === params.tab)?.key ?? begin;
  const area = AREAS.find(({ sections }) => sections.includes(section));
  const owner = TOOL_MODULES.find(({ tabs }) => tabs.some(({ key }) => key === section));
  usePageTitle({ tab: TOOL_TABS.find(({ key }) => key === section)?.label });
  const open = (tab?: string) => change({ tab, q: undefined, review: undefined });
  return (
    <Screen title="Marketplace safety" subtitle="Review reported problems and check the rules">
      <Tabs
        tabs={AREAS}
        active={area?.key ?? ''}
        onChange={(chosen) => open(AREAS.find(({ key }) => key === chosen)?.sections[0])}
        accessibilityLabel="Areas"
      />
      {area && (
        <Tabs
          variant="pill"
          tabs={sectionsOf(area)}
          active={section}
          onChange={open}
          accessibilityLabel="Sections"
        />
      )}
      {area?.note && <InlineAlert>{area.note}</InlineAlert>}
      {owner?.Tab && <owner.Tab key={section} tab={section} />}
      {/* These two keep what was typed or chosen there while another section is open. */}
      <CategoryAttributes tab={section} />
      <Trust0154Tab
        key={foodOrderId ?? 'all'}
        tab={section}
        foodOrderId={foodOrderId}
        place={place}
      />
    </Screen>
  );
}
