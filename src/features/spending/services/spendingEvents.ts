export interface CategoryRenamed {
  readonly categoryId: number;
  readonly categoryName: string;
}

export interface DescriptionChanged {
  readonly transactionId?: string | number | null;
  readonly fullDescription: string;
  readonly date: number;
}

/** How an edit reaches the screens that stand by behind the one on which it was made. */
declare module '@common/nuvEvents' {
  interface NuvEventMap {
    categoryNameRenamed: CategoryRenamed;
    updateTransactonDesc: DescriptionChanged;
  }
}
