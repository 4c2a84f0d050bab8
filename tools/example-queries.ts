/** Pages that show nothing without a query: their path in the route table, and one that the demo data can answer. */
export const exampleQueries: Record<string, Record<string, string>> = {};
