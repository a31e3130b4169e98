/*
 * Requests one opportunity's details or the sales phases, handing on the caller's abort signal.
 */
import { XHttp } from '#/core/http/XHttp';
import { pageOf, required } from '#/records/codec';
import { SalesOpportunityDetailResponseModel, SalesPhaseSelect } from './records/opportunities';

export const loadOpportunity = (id: string | null, signal?: AbortSignal) =>
  XHttp.get('/api/salesopportunity/details/', {
    params: { id },
    as: required(SalesOpportunityDetailResponseModel),
    signal,
  });

/**
 * Unwraps the page and answers its `items`, from which the phase filter makes its options.
 */
export const loadSalesPhases = async (signal?: AbortSignal) =>
  (await XHttp.get('/api/salesphase/select-item', { as: required(pageOf(SalesPhaseSelect)), signal })).items;
