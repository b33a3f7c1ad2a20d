import { get, path, put, putOrAsk, type StillSo } from '../request';

/** A kind of goods, such as fragile ones. */
export interface ItemClass {
  classId: string;
  name: string;
  /** Vehicle class to whether it may carry such items between cities; one that is missing may not. */
  vehicles: Record<string, boolean>;
}

export interface ItemClassList {
  classes: ItemClass[];
  /** The codes of the vehicle classes, in the order in which they are shown. */
  vehicleClasses: string[];
  /** The categories of products with the class of each. */
  categories: { categoryId: string; name: string; classId: string | null }[];
}

export const listItemClasses = () => get<ItemClassList>('/operations/item-classes');

export interface ItemClassChange {
  /** Left out for a new class. */
  classId?: string;
  name: string;
  active: boolean;
  /** Vehicle class to whether it may carry such items. */
  vehicles: Record<string, boolean>;
  reason: string;
}

export const saveItemClass = (itemClass: ItemClassChange, still: StillSo) =>
  (itemClass.classId ? put : putOrAsk)('/operations/item-classes', itemClass, still);

export const setCategoryItemClass = (
  categoryId: string,
  change: { classId: string | null; reason: string },
) => put(path`/operations/item-classes/categories/${categoryId}`, change, 'one value');
