import { path } from '#/core/http/path';
import { XHttp } from '#/core/http/XHttp';
import { listOf, required } from '#/records/codec';
import { DepartmentScopeResponseModel } from '#/records/departments';
import {
  ChildOrganizationAndEmployeeResponseModel,
  CurrentUserCompanyInfoResponseModel,
} from './records/companyTree';
import { OrganizationUnitsOuMembersResponseModel } from './records/departmentMembers';
import { EmployeeInfoResponseModel } from './records/employees';

const asUnitContent = required(ChildOrganizationAndEmployeeResponseModel);

export const loadCompany = (signal: AbortSignal) =>
  XHttp.get('/api/app-employee/get-current-user-company-info', {
    as: required(CurrentUserCompanyInfoResponseModel),
    signal,
  });

/** The departments and people directly below a unit. Without an id there are none. */
export const loadUnitContent = async (id: string | null | undefined, signal: AbortSignal) =>
  id
    ? XHttp.get(path`/api/app-employee/get-child-organization-and-employee/${id}`, {
        as: asUnitContent,
        signal,
      })
    : { organizationList: [], employeeList: [] };

/** Searches the whole organisation. */
export const loadMatchingEmployees = (keyWord: string, signal: AbortSignal) =>
  XHttp.postJson('/api/app-employee/search-employee', { keyWord }, { as: asUnitContent, signal });

export const loadEmployee = (id: string, signal: AbortSignal) =>
  XHttp.get(path`/api/app-employee/get-employee-info/${id}`, {
    as: required(EmployeeInfoResponseModel),
    signal,
  });

/** The departments that the user may see. */
export const loadDepartmentsInScope = (signal: AbortSignal) =>
  XHttp.get('/api/data-permission/department-scope', {
    params: { moduleName: 'CRM', permissionName: 'CRM.Dashboard' },
    as: listOf(DepartmentScopeResponseModel),
    signal,
  });

export const loadDepartmentMembers = (id: string, signal: AbortSignal) =>
  XHttp.get(path`/api/identity/organization-units/${id}/ou-members/CRM`, {
    as: required(OrganizationUnitsOuMembersResponseModel),
    signal,
  });
