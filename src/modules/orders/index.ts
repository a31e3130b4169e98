// Only pages: `customers` opens them, and this module is built on `customers`.

export * from './pages';
