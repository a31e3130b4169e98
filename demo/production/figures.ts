/*
 * Calculates reported quantities and progress from the plant's reports on each call, without
 * storing totals. The functions narrow the reports down to an order, then to a task or to the
 * work-order reports, and add up what is left.
 */
import { exact, sum } from '../warehouse/Stock';
import { Approval } from './codes';
import { type Output, shareOf } from './crafts';
import type { Order, Plant, Report, Task } from './Plant';

// All figures are worked out from the reviewed reports, so that they never disagree.

export const isReviewed = ({ approval }: { approval: number }) => approval >= Approval.given;

/**
 * Orders are compared as objects, so a copy of an order finds no reports.
 */
export const reviewedReports = (plant: Plant, order: Order) =>
  plant.reports.filter(report => report.order === order && isReviewed(report));

export const reportsOfTask = (plant: Plant, task: Task) =>
  reviewedReports(plant, task.order).filter(report => report.task === task);

/**
 * Process reports are left out, or pieces reported on a task and again on the order would count
 * twice.
 */
export const reportsOfOrder = (plant: Plant, order: Order) =>
  reviewedReports(plant, order).filter(report => !report.task);

/** The quantities of one product in these reports. */
export function outputOf(reports: Report[], output: Output) {
  // A row belongs to a product if it holds the same `Output` object as the craft; an equal copy
  // doesn't count.
  const rows = reports.flatMap(report => report.outputs).filter(row => row.output === output);
  return {
    reported: sum(rows, row => Math.max(0, row.quantity)),
    qualifiedQuantity: sum(rows, row => row.good),
    reworkQuantity: sum(rows, row => row.rework),
    scrapQuantity: sum(rows, row => row.scrap),
  };
}

/**
 * Relies on the main product being the first output of a craft.
 */
export const mainOutputOf = (reports: Report[], order: Order) => outputOf(reports, order.craft.outputs[0]!);

export const reportedOnTask = (plant: Plant, task: Task) =>
  sum(reportsOfTask(plant, task), report => report.quantity);

export const reportedOnOrder = (plant: Plant, order: Order) =>
  mainOutputOf(reportsOfOrder(plant, order), order).reported;

/** All products of an order together. */
export const plannedTotal = ({ craft, quantity }: Order) =>
  sum(craft.outputs, output => shareOf(output, quantity));

/**
 * A share and not a percentage: 30 of 120 give 0.25. Without a whole it is 0, which avoids
 * dividing by zero.
 */
export const fraction = (part: number, whole: number) => (whole > 0 ? exact(part / whole) : 0);
