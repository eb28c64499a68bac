// The generative radio joins the page here, as `QM.Radio`.
export {};
