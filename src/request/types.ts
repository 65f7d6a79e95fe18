/** Answer of the school service. Lists come as `rows`. */
export interface SchoolAnswer<Data = unknown, Row = unknown> {
  code: number | string
  msg?: string
  data?: Data
  rows?: Row[]
  total?: number
}
