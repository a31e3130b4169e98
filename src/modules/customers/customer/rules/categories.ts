import { CustomerCategory } from '#/modules/customers/customer/records/customers';
import { listOf } from '#/records/codec';

/** The server's tree as one list, each category before its children. The tree may come inside `data`. */
export const flatCategories = (tree: unknown): CustomerCategory[] =>
  listOf(CustomerCategory)
    .fromJson(Object(tree).data ?? tree)
    .flatMap(category => [category, ...flatCategories(category.childerCustomerCategoryList)]);
