// Export only pages. `customers` imports them, and this module imports `customers`.

export * from './pages';
