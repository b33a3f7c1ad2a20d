import { randomUUID } from 'node:crypto';
import type { CatalogueNode } from '../../../operations-app/api/catalogue/catalogue';
import type { NodeChange, OwnRules } from '../../../operations-app/api/catalogue/catalogueRules';
import { timeAgo } from '../ago';
import { NO_RULES, NODE_SEEDS, RULE_SEEDS } from '../data/catalogue';
import { refuse } from '../refusal';
import type { Categories, KeptCategory } from './categories';
import type { Person } from './people';

export interface NodeDetails
  extends Pick<CatalogueNode, 'status' | 'channels' | 'description' | 'aliases' | 'version'> {
  rules: OwnRules;
  changes: NodeChange[];
  /** A picture of its own, as base64. */
  picture?: string;
}

interface Changed {
  action: string;
  reason?: string;
  fields?: NodeChange['fields'];
}

/** What the catalogue knows of each category beyond its name and place. */
export class CatalogueNodes {
  #details = new Map<string, NodeDetails>();

  constructor(readonly categories: Categories) {}

  of(id: string): NodeDetails {
    let details = this.#details.get(id);
    if (!details) {
      details = {
        status: 'ACTIVE',
        channels: ['B2C', 'B2B'],
        description: null,
        aliases: [],
        version: 1,
        rules: { ...NO_RULES, ...RULE_SEEDS[id] },
        changes: [],
        ...NODE_SEEDS[id],
      };
      this.#details.set(id, details);
    }
    return details;
  }

  /** The category itself first, the top one last. */
  wayUp(id: string): KeptCategory[] {
    const category = this.categories.with(id);
    return [category, ...(category.parentId ? this.wayUp(category.parentId) : [])];
  }

  /** The category and all below it. */
  within(id: string): KeptCategory[] {
    const category = this.categories.with(id);
    const below = this.categories.rows.filter(({ parentId }) => parentId === id);
    return [category, ...below.flatMap((child) => this.within(child.id))];
  }

  /** What is to be changed, if nobody else has changed it since it was seen. */
  seen(id: string, version: number | undefined): NodeDetails {
    const details = this.of(this.categories.with(id).id);
    if (version === details.version) return details;
    return refuse(409, 'This category was changed meanwhile. Read it again.');
  }

  note({ name }: Person, id: string, { action, reason, fields = [] }: Changed) {
    const details = this.of(id);
    details.version += 1;
    details.changes.unshift({
      change_id: randomUUID(),
      at: timeAgo(0),
      action,
      by: name,
      reason: reason || null,
      fields,
    });
  }
}
