import { createCategory, type NewCategory } from '../../../api/categories/categories';
import { useRecordOnce } from '../../../desk-kit/write/useRecordOnce';
import { commercialCategories } from '../queries';

/** Adds a category. After a lost answer it doesn't add a second one: none can be deleted again. */
export function useAddCategory() {
  const recordOnce = useRecordOnce(commercialCategories);
  return (category: NewCategory) => {
    const { name } = category;
    const parentId = 'parentId' in category ? category.parentId : null;
    return recordOnce(
      { name, parentId },
      (listed) => listed.filter((one) => one.name === name && (one.parent_id ?? null) === parentId),
      () => createCategory(category),
    );
  };
}
