// Only code that is loaded later may import this module: its records must stay out of the first load.
export * from './records/catalogue';
export * from './records/productLine';
export * from './records/stock';
export * from './records/stockLog';
export * from './records/suppliers';
export * from './records/warehouses';
