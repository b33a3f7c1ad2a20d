/*
 * Keeps the category tree as one flat list whose rows point to their parent by id. Seeded, added
 * and generated categories share that list, so lookups and the check for equal names see them all.
 */
import { CATEGORIES } from '../data/categories';
import { refuse } from '../refusal';

export interface KeptCategory {
  id: string;
  name: string;
  /** Null at the top. */
  parentId: string | null;
  /** One of the master categories. */
  isCanonical: boolean;
  /** Null follows the parent. */
  returnEligible: boolean | null;
}

/**
 * Turns each run of other characters into one hyphen: "Food & drinks" becomes food-drinks.
 */
const idFrom = (name: string) => name.toLowerCase().replaceAll(/[^a-z0-9]+/g, '-');

/** What the staff have made of the tree of categories. */
export class Categories {
  rows: KeptCategory[] = CATEGORIES.map((category) => ({
    ...category,
    isCanonical: category.parentId === null,
    returnEligible: category.parentId ? null : category.name !== 'Food & drinks',
  }));

  with(id: string): KeptCategory {
    return this.rows.find((row) => row.id === id) ?? refuse(404, 'This category does not exist.');
  }

  add(name: string, parentId: string | null, returnEligible: boolean | null): KeptCategory {
    // Names must differ among siblings, whatever their case; the same name may stand under another
    // parent.
    const siblings = this.rows.filter((row) => row.parentId === parentId);
    if (siblings.some((row) => row.name.toLowerCase() === name.toLowerCase())) {
      refuse(409, `There is a category "${name}" here already.`);
    }
    const parent = parentId && this.with(parentId).id;
    // Only the last part of the parent's id is carried on: Tyres below vehicles--cars gets
    // cars--tyres.
    const row = {
      id: parent ? `${parent.split('--').at(-1)}--${idFrom(name)}` : idFrom(name),
      name,
      parentId,
      isCanonical: false,
      returnEligible,
    };
    this.rows.push(row);
    return row;
  }

  /** Adds parts for vehicles until there are as many categories as a grown marketplace has. */
  growTo(count: number) {
    // A second call is refused here, because the name is then taken.
    const top = this.add('Vehicle parts', null, true).id;
    // A make fills up to 100 rows, itself and 99 parts; both loops check the count, so neither
    // goes past it.
    for (let make = 1; this.rows.length < count; make += 1) {
      const id = `make-${make}`;
      const below = { isCanonical: false, returnEligible: null };
      this.rows.push({ ...below, id, name: `Make ${make}`, parentId: top });
      for (let part = 1; part < 100 && this.rows.length < count; part += 1) {
        this.rows.push({
          ...below,
          id: `${id}--${part}`,
          name: `Part ${make}-${part}`,
          parentId: id,
        });
      }
    }
  }
}
