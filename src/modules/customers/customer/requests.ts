/*
 * Loads one customer's record through the view in which the user sees it.
 */
import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import type { CustomerBusinessType } from '#/modules/customers/pages';
import { required } from '#/records/codec';
import { CustomerDetailResponseModel } from './records/customers';
import { customerViews } from './views';

/**
 * The view decides the path: `businessType` 2 reads the id under `/api/customermaster`, and 0
 * reads it under `/api/customersea`.
 */
export const loadCustomer = (businessType: CustomerBusinessType, id: string | null, signal: AbortSignal) =>
  XHttp.get(customerViews[businessType].base + path`/${id}`, {
    as: required(CustomerDetailResponseModel),
    signal,
  });
